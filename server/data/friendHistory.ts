import type { HangRecord } from '@/api/activity'

type Friend = Omit<HangRecord, 'id'>

const OF_MAIN_USER: Friend[] = [
  { nickName: '球搭子小吴', sex: 1, sportLevel: 3.5 },
  { nickName: '表妹', sex: 0, sportLevel: 1 },
  { nickName: '阿Ken', sex: 1, sportLevel: 6 },
]

/** The friends whom users have signed up, the latest first. */
export class FriendHistory {
  private records: (HangRecord & { userId: number })[] = []
  private lastId = 0

  constructor() {
    for (const friend of OF_MAIN_USER) this.add(7, friend)
  }

  /** Somebody who comes again is listed once. */
  add(userId: number, friend: Friend) {
    this.records = this.records.filter((one) => one.userId !== userId || one.nickName !== friend.nickName)
    this.records.unshift({ id: ++this.lastId, userId, ...friend })
  }

  list(userId: number): HangRecord[] {
    return this.records.filter((one) => one.userId === userId).map(({ userId: _, ...record }) => record)
  }

  /** One entry, or all. */
  remove(userId: number, id?: number) {
    this.records = this.records.filter((one) => one.userId !== userId || (id !== undefined && one.id !== id))
  }
}
