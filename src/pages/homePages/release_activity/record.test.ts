/*
 * Checks what reaches the server after a template has filled the form, and what `settle` and
 * `filledFromTemplate` leave in the form itself. Most cases go through `send`, which fills,
 * applies the organiser's change, settles and builds the body in that order. A new Pinia before
 * each test keeps store state from passing between them.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import type { ActivityTemplate } from '@/api/activity'
import { GROUPING, KIND, ORGANIZER, PAYMENT, SPORT } from '@/common/enums'
import { addGroup } from '@/components/activity/form/groups'
import { modeOf } from './modes'
import { filledFromTemplate, newRecord, type PublishForm, settle, toBody } from './record'

const ACTIVITY = modeOf({})
const TRAINING = modeOf({ importWat: 'releaseTrain' })
const CLUB = { organizeType: ORGANIZER.club, clubId: 2, sportId: SPORT.badminton }

beforeEach(() => setActivePinia(createPinia()))

/** What goes out once an earlier publication has filled the form, and the organiser has changed something. */
function send(template: object, change: Partial<PublishForm> = {}, mode = ACTIVITY) {
  // This contact shows whose survives: a template of the same kind replaces it, one of the other
  // kind does not.
  const form = { ...newRecord(mode), contactPerson: '陈教练' }
  const given = { type: KIND.activity, ...template } as ActivityTemplate
  // The change has to be in before `settle`, which works out from it what else must be reset.
  const filled = { ...filledFromTemplate(form, given, mode), ...change }
  settle(filled, mode, filled.sportId!)
  return toBody(filled, mode)
}

const PERSON = { organizeType: ORGANIZER.person, clubId: null }
/**
 * Half levels, to be seen changing: for basketball 0.5 to 2.5 is expected as 1 to 4.
 */
const groups = [{ ...addGroup(SPORT.badminton)[0]!, maleLevelLower: 0.5, maleLevelUpper: 2.5 }]

// Each row holds a title, the template, the change and the part of the body that is expected. In
// the last one `read` must turn '0' into a number, or `offersOf` would not see a club and `settle`
// would drop the weekly rhythm.
test.each([
  ['a person has no member cards', { ...CLUB, paymentType: PAYMENT.aa, bondWay: 1 }, PERSON, { bondWay: 0 }],
  ['a club keeps them', { ...CLUB, paymentType: PAYMENT.aa, bondWay: 1 }, {}, { bondWay: 1 }],
  [
    'athletics has projects, and no discount for women',
    { ...CLUB, activityProjectDtoList: [], isFemaleDiscount: 1 },
    { sportId: SPORT.athletics },
    { activityProjectDtoList: [{ sysProjectId: null }], isFemaleDiscount: 0 },
  ],
  [
    'a sport with named levels knows no half ones',
    { ...CLUB, activityGroupDoList: groups },
    { sportId: SPORT.basketball },
    { activityGroupDoList: [{ maleLevelLower: 1, maleLevelUpper: 4 }] },
  ],
  [
    'a weekly one is held on no chosen day',
    { ...CLUB, isWeekPublish: 1 },
    { dateList: ['2026-12-26'] },
    { isWeekPublish: 1, dateList: [] },
  ],
  ['the code of a club may be a text', { ...CLUB, organizeType: '0', isWeekPublish: 1 }, {}, { isWeekPublish: 1 }],
])('%s', (_, template, change, sent) => {
  expect(send(template, change)).toMatchObject(sent)
})

// The template is of the other kind, so `ownOf` takes the contact from the form and the payment
// from a new record. With no club left, `settle` then clears insurance and rhythm.
test('a training takes neither contacts nor insurance nor rhythm from the activity of a club', () => {
  const template = { ...CLUB, isOpenClubInsure: 1, isWeekPublish: 1, contactPerson: '晴天', paymentType: PAYMENT.aa }
  expect(send(template, {}, TRAINING)).toMatchObject({
    ...{ type: KIND.training, clubId: null, contactPerson: '陈教练', paymentType: PAYMENT.prepaid },
    ...{ isOpenClubInsure: 0, isWeekPublish: 0 },
  })
})

test('a template leaves the groups that he has typed for the other way to sign up', () => {
  const form = newRecord(ACTIVITY)
  // Three groups are more than the two that `settle` would add by itself, so they can only be the
  // typed ones.
  form.groups[GROUPING.groups] = addGroup(SPORT.badminton, 3)
  const template = { ...CLUB, activityType: GROUPING.none, activityGroupDoList: groups } as unknown as ActivityTemplate
  expect(filledFromTemplate(form, template, ACTIVITY).groups[GROUPING.groups]).toHaveLength(3)
})

// The organiser is cleared, not switched to a club: the user still has to choose one.
test('a match of the tour is held by a club, whatever the draft says', () => {
  const mode = modeOf({ matchType: '1', subType: '1' })
  const form = { ...newRecord(mode), ...PERSON, sportId: SPORT.badminton }
  settle(form, mode, SPORT.tour)
  expect(form).toMatchObject({ organizeType: null, sportId: SPORT.tour })
})
