/*
 * Lets an organiser set one amount for everybody of the same sex, group or level. All three
 * requests sort the participants into the same classes, so the keys shown on the page fit those
 * that come back with the amounts. Amounts are stored by entry, which is why a later change can
 * use another kind of class.
 */
import type { getLatestBatchType, MemberAmountClass, memberListFilter } from '@/api/activity'
import { SEX } from '@/common/enums'
import { managedActivityOf, unsentActivityOf, userWith } from '../../access'
import type { Call, Operations, ReplyOf } from '../../call'
import type { Activity, Entry } from '../../data/activities'
import { clubStanding, personAmount, sexOf } from '../../data/collections'
import { participants, payersOf } from '../../data/entries'
import { avatarOf } from '../../records/activityCard'

const CLASS = { sex: 1, group: 2, level: 3 }

/** One amount for everybody of the same sex, group or level, as long as nobody has been asked to pay. */
export function registerBatchAmounts({ signedIn }: Operations) {
  signedIn('GET /vorti/actMember/getLatestBatchType', (call): ReplyOf<typeof getLatestBatchType> => {
    const activity = managedActivityOf(call)
    // Fewer than two classes means that sorting by level tells nobody apart. The page then starts
    // with sex, unless an earlier batch has left its type.
    const isSameLevel = classesOf(activity, CLASS.level, call).length < 2
    return { type: activity.collection?.batchType ?? (isSameLevel ? CLASS.sex : CLASS.level), isSameLevel }
  })

  signedIn('GET /vorti/actMember/memberListFilter', (call): ReplyOf<typeof memberListFilter> => {
    const activity = managedActivityOf(call)
    const { data } = call
    const itemList = classesOf(activity, call.query.number('type') ?? CLASS.level, call).map(
      ({ people, ...one }): MemberAmountClass => {
        // A class whose people owe 30 and 30 shows 30, while 30 and 45 shows an empty field.
        const amounts = new Set(people.map((entry) => personAmount(activity, entry, data)))
        return {
          ...one,
          // People who owe different amounts keep them, unless the organiser enters one for all.
          amount: amounts.size === 1 ? [...amounts][0]! : '',
          memberList: people.map((entry): NonNullable<MemberAmountClass['memberList']>[number] => ({
            avatar: entry.friend ? '' : avatarOf(entry.userId, data),
            sex: sexOf(entry, data),
            nickName: entry.friend?.nickname ?? userWith(entry.userId, data)?.nickName ?? '',
          })),
        }
      },
    )
    return { itemList }
  })

  signedIn('POST /vorti/actMember/updateMemberAmountBatch', (call): void => {
    // The lookup for activities whose bills are not out yet, since amounts must not change under
    // somebody already asked to pay.
    const activity = unsentActivityOf(call)
    const { itemList = [] } = call.query.record<{ itemList: MemberAmountClass[] }>()
    const batchType = call.query.number('type') ?? CLASS.level
    // Continues with the amounts set before, so classes left empty keep theirs.
    const amounts = activity.collection?.amounts ?? new Map<number, number>()
    for (const { key, people } of classesOf(activity, batchType, call)) {
      // Keys are compared as text, so 2 and '2' are the same class. A class that was not sent
      // counts as empty.
      const amount = itemList.find((item) => String(item.key) === String(key))?.amount ?? ''
      // Compared with the empty text and not by truth, so an entered 0 does set the amount to
      // nothing. Text that is no number becomes 0 as well.
      if (amount !== '') for (const { id } of people) amounts.set(id, Number(amount) || 0)
    }
    activity.collection = { ...activity.collection, amounts, batchType }
  })
}

interface AmountClass {
  key: number
  value: string
  people: Entry[]
}

/** The people of an activity by what they have in common. Friends count as the member who brought them does. */
function classesOf(activity: Activity, type: number, { data }: Call): AmountClass[] {
  const people = participants(activity)
  const payers = payersOf(activity)
  // A friend's entry carries the user id of the member who brought him, so the search for the
  // payer finds that member's level.
  const levelOf = ({ userId }: Entry) => {
    const { entry } = payers.find((payer) => payer.entry.userId === userId)!
    return clubStanding(activity, entry, data).clubMemberDiscountLevel
  }
  const kinds: Record<number, { keyOf: (entry: Entry) => number; names: [key: number, value: string][] }> = {
    [CLASS.sex]: {
      // Whoever is not known as male goes with the women, so nobody drops out of both classes.
      keyOf: (entry) => (sexOf(entry, data) === SEX.male ? SEX.male : SEX.female),
      names: [
        [SEX.male, '男生'],
        [SEX.female, '女生'],
      ],
    },
    [CLASS.group]: {
      keyOf: ({ groupId }) => groupId,
      names: activity.groups.map(({ groupId, groupName }) => [groupId, groupName]),
    },
    [CLASS.level]: {
      keyOf: levelOf,
      names: Array.from({ length: 8 }, (_, level) => [level, level ? `V${level}会员` : '普通用户']),
    },
  }
  // An unknown type is sorted by level.
  const { keyOf, names } = kinds[type] ?? kinds[CLASS.level]!
  // Classes follow the order of the names, and empty ones are left out: with only ordinary users
  // and V2 members, the levels 0 and 2 remain of the eight.
  return names
    .map(([key, value]): AmountClass => ({ key, value, people: people.filter((entry) => keyOf(entry) === key) }))
    .filter((one) => one.people.length)
}
