/*
 * Runs `useMemberScores` and its score queue against a small server in memory. `openSheet` loads a
 * team and acts on its first member, `store` writes what the queue sends into `rows`, and `saves`
 * waits before it returns the score and team total of what was stored. The members start with 5, 3
 * and 0, so one tap alone gives 6 and 9. The tests share `rows`, `columns` and `saved`, which are
 * set anew before each.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import * as api from '@/api/match'
import { useUserStore } from '@/store/modules/user'
import { sumOf } from './edits'
import { useMemberScores } from './memberScores'

vi.mock('@/api/match')
vi.mock('@/common/util')
/**
 * `vi.mock` is lifted above the imports, and `vi.hoisted` lifts `ask` with it, so that the factory
 * can refer to it.
 */
const { ask } = vi.hoisted(() => ({ ask: vi.fn() }))
vi.mock('@/libs/page', () => ({ usePage: () => ({ ask }) }))

type Saved = Parameters<typeof api.GMUpdateMemberScore>[0] & object

/** What the server holds; colleagues are scoring, too. */
let rows: api.MemberScoreRow[]
let columns: api.StatisticsColumn[]
let saved: Saved[]

function change(member: number, values: Partial<api.MemberScoreRow>) {
  rows = rows.map((row) => (row.memberId === member ? { ...row, ...values } : row))
}

async function store(values: Saved) {
  // Indexes 0 and 1 are the fixed columns, so 2 means `columns[0]` as the server has them now, not
  // as the page loaded them.
  const field = (['ownerScore', 'holdingScore'] as const)[values.index] ?? columns[values.index - 2]!.filed
  change(Number(values.memberId), { [field]: Number(values.score) })
  saved.push(values)
  return { teamScore: sumOf(rows, 'ownerScore') }
}

beforeEach(() => {
  setActivePinia(createPinia())
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Nicknames equal the ids, so the keyword '0' lists member 0 alone. Fields left out here count
  // as 0.
  rows = [5, 3, 0].map((ownerScore, index) => ({ memberId: index, nickName: `${index}`, avatar: '', ownerScore }))
  columns = []
  saved = []
  vi.mocked(api.GMMatchStatisticsTab).mockImplementation(async () => columns)
  vi.mocked(api.GMMemberScoreList).mockImplementation(async ({ keyWord }) =>
    rows.filter(({ nickName }) => nickName.includes(keyWord)),
  )
  // The reset also drops one-time replies that an earlier test did not use up.
  vi.mocked(api.GMUpdateMemberScore).mockReset().mockImplementation(store)
})

async function openSheet(keyWord = '') {
  const scores = useMemberScores({ matchId: 34, againstId: 1 }, { onSaved: vi.fn(), onSent: vi.fn() })
  scores.keyWord.value = keyWord
  scores.teamId.value = 7
  await scores.sheet.reload()
  // Looked up at each use, because a refresh puts new rows into the record and an old one would
  // keep its old score.
  const first = () => scores.sheet.record.value!.rows[0]!
  return {
    type: (text: string) => scores.type(first(), 'ownerScore', text),
    leave: () => scores.leave(first(), 'ownerScore'),
    addOne: (field: 'ownerScore' | 'holdingScore' | 'otherScore' = 'ownerScore') => scores.addOne(first(), field),
    shown: () => scores.textOf(first(), 'ownerScore'),
    isFailed: () => scores.isFailed(first(), 'ownerScore'),
  }
}

/** Score and total of each save, once all is quiet. */
async function saves() {
  await new Promise((done) => setTimeout(done, 20))
  return saved.map(({ score, teamScore }) => [score, teamScore])
}

// The queue reads the team without the keyword, so the total is 6 + 3 + 4 = 13 although only
// member 0 is listed.
it('counts what colleagues have saved meanwhile, also while a search narrows the list', async () => {
  const sheet = await openSheet('0')
  change(2, { ownerScore: 4 })
  sheet.addOne()
  expect(await saves()).toEqual([[6, 13]])
})

// Each case runs through before the first read of the sheet returns, and `sendOne` takes `waiting`
// only after that read. Three taps therefore go out as one save of 5 + 3. '05' equals the 5 that
// stood there before, so leaving the field drops it.
it.each<[string, (sheet: Awaited<ReturnType<typeof openSheet>>) => void, number[][]]>([
  ['three quick taps', ({ addOne }) => [1, 2, 3].forEach(() => addOne()), [[8, 11]]],
  ['a typed value and a tap', ({ type, addOne, leave }) => (type('7'), addOne(), leave()), [[8, 11]]],
  [
    'a tap, and a typed value before it went out',
    ({ type, addOne, leave }) => (addOne(), type('7'), leave()),
    [[7, 10]],
  ],
  ['an emptied field', ({ type, leave }) => (type(''), leave()), [[0, 3]]],
  ['a field left as it was', ({ type, leave }) => (type(''), type('05'), leave()), []],
  [
    'a typed value taken back while it goes out, and a tap',
    ({ type, leave, addOne }) => (type('3'), leave(), type('5'), leave(), addOne()),
    [[6, 9]],
  ],
  ['a value that nobody has left', ({ type }) => type('9'), []],
])('%s', async (_, use, expected) => {
  use(await openSheet())
  expect(await saves()).toEqual(expected)
})

it('never counts twice because a reply got lost', async () => {
  // Stores the score, then fails. The second try reads 6 where `sent.before` is 5, takes the tap
  // as counted and saves nothing more.
  vi.mocked(api.GMUpdateMemberScore).mockImplementationOnce(async (values) => {
    await store(values!)
    throw new Error('lost')
  })
  const sheet = await openSheet()
  sheet.addOne()
  expect(await saves()).toEqual([[6, 9]])
  expect([sheet.shown(), sheet.isFailed()]).toEqual(['6', false])
})

it.each<[string, () => Promise<never[] | null>]>([
  ['network', () => Promise.reject(new Error('lost'))],
  ['session', async () => ((useUserStore().userinfo = {}), null)],
])('waits for the judge whose %s has gone, whoever signs in meanwhile', async (_, fail) => {
  const user = useUserStore()
  // Must come before the tap: the queue remembers as its judge whoever is signed in at its first
  // `send`.
  user.userinfo = { userId: 7 }
  const sheet = await openSheet()
  const online = vi.mocked(api.GMMemberScoreList).getMockImplementation()!
  vi.mocked(api.GMMemberScoreList).mockImplementation(fail)
  sheet.addOne()
  await saves()
  vi.mocked(api.GMMemberScoreList).mockImplementation(online)
  for (const [userId, expected] of [
    [undefined, []],
    [2, []],
    [7, [[6, 9]]],
  ] as const) {
    // A changed `userId` starts the queue again, but the tap waits until 7 is back.
    user.userinfo = { userId }
    expect(await saves()).toEqual(expected)
  }
})

it.each(['GMMemberScoreList', 'GMUpdateMemberScore'] as const)(
  'keeps and marks what did not go out because %s failed, and sends it when the field is left again',
  async (operation) => {
    const sheet = await openSheet()
    const online = vi.mocked(api[operation]).getMockImplementation()!
    // Fails lastingly, since `send` tries twice before it marks the edit.
    vi.mocked(api[operation]).mockRejectedValue(new Error('offline'))
    sheet.addOne()
    expect(await saves()).toEqual([])
    // The tap is in `waiting` after a failed read and in `sent` after a failed save. The field
    // shows both, so it reads 6 either way.
    expect([sheet.shown(), sheet.isFailed()]).toEqual(['6', true])
    vi.mocked(api[operation]).mockImplementation(online as never)
    sheet.leave()
    expect(await saves()).toEqual([[6, 9]])
    expect([sheet.shown(), sheet.isFailed()]).toEqual(['6', false])
  },
)

it('asks before a typed value takes the place of one that a colleague has just saved', async () => {
  const sheet = await openSheet()
  change(0, { ownerScore: 8 })
  for (const isAgreed of [false, true]) {
    ask.mockResolvedValueOnce(isAgreed)
    sheet.type('6')
    sheet.leave()
    expect(await saves()).toEqual(isAgreed ? [[6, 9]] : [])
    if (!isAgreed) expect(sheet.shown()).toBe('8')
    // Moves the server on to 9 while the page shows 8, so that the second round has to ask as
    // well.
    change(0, { ownerScore: 9 })
  }
})

it('finds the column again after the organiser has taken out another one', async () => {
  const custom = { name: '篮板', filed: 'otherScore' } as const
  columns = [{ name: '抢断', filed: 'tackleScore' }, custom]
  const sheet = await openSheet()
  // `otherScore` moves from index 3 to 2 behind the page's back; the queue finds it because it
  // reads the columns again before saving.
  columns = [custom]
  sheet.addOne('otherScore')
  // The total stays 5 + 3 + 0 = 8, as it sums `ownerScore` alone.
  expect(await saves()).toEqual([[1, 8]])
  expect(rows[0]).toMatchObject({ otherScore: 1, ownerScore: 5 })
})
