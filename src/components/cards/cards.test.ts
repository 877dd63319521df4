/*
 * Mounts activity and coach cards and an avatar list with small records, then checks the texts
 * they show and where a tap leads. Taps end in one of two ways: the card opens a page through the
 * mocked `usePage`, or it emits `toDetails` and leaves the opening to its parent. Several tests
 * check that a tap on an inner part does not do both.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { COACH_OWNER, type Code, ORGANIZER } from '@/common/enums'
import LyAvatarList from '@/components/ly-ui/ly-avatar-list.vue'
import ActivityCard from '@/components/activity/activity-card.vue'
import CardAdCoach from '@/components/coach/card-ad-coach.vue'
import CoachCardItem from '@/components/coach/coach-card-item.vue'
import NewActivityCard from '@/components/activity/new-activity-card.vue'

/**
 * Vitest moves `vi.mock` above the imports, so the mock that its factory uses must be hoisted too.
 */
const openPage = vi.hoisted(() => vi.fn())

vi.mock('@/common/util')
vi.mock('@/libs/page', () => ({ usePage: () => ({ open: openPage }) }))

beforeEach(() => setActivePinia(createPinia()))

test("a tap on the organiser opens a club's page, and the activity of a person", async () => {
  const card = mount(ActivityCard, { props: { item: { id: 1, organizeType: 0, clubId: 5 } } })
  await card.find('.activity-organizer').trigger('click')
  expect(openPage).toHaveBeenCalledExactlyOnceWith('/pages/homePages/club_details', { id: 5 })
  expect(card.emitted('toDetails')).toBeUndefined()

  // The same card gets a new record, so the missing `toDetails` had to be checked before this:
  // emitted events add up over the life of a wrapper.
  const item = { id: 2, organizeType: ORGANIZER.person }
  await card.setProps({ item })
  await card.find('.activity-organizer').trigger('click')
  expect(card.emitted('toDetails')).toEqual([[item]])
})

test('shows the rating of a club from eleven evaluations on', async () => {
  // Ten evaluations are too few, and organiser type 1 gets no rating even with eleven. The score
  // 4.64 is shown with one decimal, as 4.6.
  const ratingOf = (organizeType: Code<typeof ORGANIZER>, evaluateCount: number) => {
    const item = { organizeType, organizerInfoDto: { evaluateCount, avgEvaluateScore: 4.64 } }
    return mount(ActivityCard, { props: { item } }).find('.card-rating')
  }
  expect(ratingOf(0, 10).exists()).toBe(false)
  expect(ratingOf(1, 11).exists()).toBe(false)
  expect(ratingOf(0, 11).text()).toMatch(/^4\.6\s*11条$/)
})

test('the offer to promote an activity does not open it', async () => {
  const item = { id: 12, sportId: 1 }
  const card = mount(NewActivityCard, { props: { item, showPromotion: true, pageName: 'club_details' } })
  expect(card.text()).not.toContain('去报名')
  await card.find('.promote-button').trigger('click')
  expect(openPage).toHaveBeenCalledWith('/pages/putInAdPages/choose_time', { id: 12, sportId: 1, type: 1 })
  expect(card.emitted('toDetails')).toBeUndefined()
})

// With room for six, six people fill all the cells. A seventh leaves five pictures, and the last
// cell stands for the other two.
test('an avatar list keeps its last cell for those it has no room for', () => {
  const cells = (count: number) => {
    const list = mount(LyAvatarList, { props: { list: Array.from({ length: count }, () => 'a'), max: 6 } })
    return [list.findAll('img.cell').length, list.find('.rest').exists()]
  }
  expect(cells(6)).toEqual([6, false])
  expect(cells(7)).toEqual([5, true])
})

const coach = {
  id: 3,
  type: COACH_OWNER.institution,
  nickName: '陈教练',
  objects: '0,1',
  sportName: '羽毛球',
  feeStandardsList: [
    { type: 0, duration: 60, price: 1 },
    { type: 2, duration: 60, price: 1 },
  ],
}

test('a coach is described in the list and describes himself in an ad', () => {
  // The years of experience depend on today: 2026 less 2018 gives the 8 in the list. The ad below
  // begins in 2026 itself, which gives 0 years, and says 多年 instead of a number.
  vi.setSystemTime('2026-12-22')
  const text = mount(CoachCardItem, { props: { item: { ...coach, employmentYear: 2018 } } }).text()
  expect(text).toContain('8年经验 | 成人/青少')
  expect(text).toContain('-- | --')
  const ad = mount(CardAdCoach, { props: { item: { ...coach, employmentYear: 2026 } } }).text()
  expect(ad).toContain('我有多年羽毛球教学经验，擅长成人、青少，可以 1对1、1对多 ，欢迎咨询了解～')
  vi.useRealTimers()
})

test('lists two trainings of a coach and leads to the others', async () => {
  const trainList = [1, 2, 3].map((id) => ({ id, sportEmoji: '', minAmount: 9, trainName: `训练${id}` }))
  const card = mount(CoachCardItem, { props: { item: { ...coach, trainList } } })
  // Three elements are found for three trainings, but the third is the way to the rest: it opens
  // the coach's page, not training 3.
  const [first, , more, ...others] = card.findAll('.training')
  expect(others).toEqual([])
  await first!.trigger('click')
  expect(openPage).toHaveBeenLastCalledWith('/pages/homePages/activity_details', { id: 1 })
  await more!.trigger('click')
  const query = { id: 3, type: 1, defaultToModel: 2 }
  expect(openPage).toHaveBeenLastCalledWith('/pages/coach/coach_detail', query)
  expect(card.emitted('toDetails')).toBeUndefined()
})
