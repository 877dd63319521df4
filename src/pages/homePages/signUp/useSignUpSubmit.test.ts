/*
 * Submits a hand-made sign-up form and checks the last thing that comes of it. The form and the
 * payment step are stubs that write their names into the shared list `calls`, while the submit
 * logic and `usePlaces` are the real ones. `outcome` runs one submit and gives back its toast or,
 * without one, the newest entry of `calls`. The list is emptied before each test, so the order of
 * its entries can be compared too.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { showToast } from '@/common/util'
import type { SignUp } from './useSignUp'
import { usePlaces } from './usePlaces'
import { useSignUpSubmit } from './useSignUpSubmit'

// The rest of the module stays real; only the toast is replaced, so that its text can be read
// back.
vi.mock('@/common/util', async (original) => ({ ...(await original<object>()), showToast: vi.fn() }))

const GROUP = { groupId: 1, maleLevelLower: 2, maleLevelUpper: 4, femaleLevelLower: 2, femaleLevelUpper: 4 }
const calls: string[] = []
/**
 * Resolves to undefined, which suits steps whose result nobody looks at. `saveSex` below pushes by
 * itself instead: the submit goes on only after a truthy reply, and `push` gives the new length,
 * at least 1.
 */
const note = (name: string) => async () => void calls.push(name)

/** A team captain who signs up for an insured AA activity of a pro club, and has filled in nothing yet. */
function openForm() {
  const details = { organizeType: 0, organizerInfoDto: { isPro: 1 }, applyNotice: '带球拍', isBuyInsure: 1 }
  const activity = {
    details,
    isAaSystem: true,
    memberRemarkList: [{ value: '' }],
    isSubstitute: false,
    isInsuranceSettled: async () => true,
  }
  return {
    import_type: 'default',
    isTeamSigup: true,
    activity,
    form: { isCheckoutXY: false, sportInsureInfo: { cardType: 1 }, teamName: '' },
    groups: {
      groupInfo: {},
      groupOf: () => GROUP,
      checkedGroup: undefined as object | undefined,
      countMember: () => 1,
      getApplyInfo: async () => true,
    },
    profile: { sex: null, level: null, saveSex: async () => calls.push('sex saved'), saveLevel: note('level saved') },
    friends: { hangPeopleDetails: [] },
    members: { chosen: [] },
    isZoneSettled: async () => true,
    waitingCount: 0,
    pack: { isSettled: async () => true, newUserEquityForm: {} },
    price: { earnestMoney: 20, payType: 1, pop: {} },
  }
}

/**
 * One answer serves for all questions, so a test with `isConfirmed` false ends at the first
 * question whose answer counts.
 */
function submitter(form: ReturnType<typeof openForm>, isConfirmed = true) {
  const ask = async (name: string) => {
    // Noted before the answer is given, so a question that was refused is still the last entry.
    calls.push(name)
    return isConfirmed
  }
  const signUp = form as unknown as SignUp
  const places = usePlaces(signUp, { ask, areHeld: () => false, closeSheet: () => {} })
  // `toPay` is left out: only the mode `era` calls it, and no test here uses that mode.
  return useSignUpSubmit(signUp, { beforePay: note('payment'), places } as never, ask)
}

/** The last thing that the user sees or that happens. */
async function outcome(submit: () => Promise<unknown>) {
  vi.mocked(showToast).mockClear()
  await submit()
  // A toast wins over `calls`: in the first test the notice is asked for on each later submit, yet
  // the text of the refusal comes back.
  return vi.mocked(showToast).mock.lastCall?.[0] ?? calls.at(-1)
}

beforeEach(() => void (calls.length = 0))

it('names one thing after the other, and saves the profile before the money is asked for', async () => {
  const form = openForm()
  const submit = submitter(form)
  // Each step mends just what was refused, so the next submit has to get one check further.
  const expectNext = async (text: string, mend: () => void) => {
    expect(await outcome(submit)).toBe(text)
    mend()
  }
  await expectNext('signTips', () => (form.form.isCheckoutXY = true))
  await expectNext('请选择分组！', () => (form.groups.checkedGroup = GROUP))
  await expectNext('请输入真实姓名', () => Object.assign(form.form.sportInsureInfo, { realName: '许晴' }))
  await expectNext('请输入正确的身份证号', () =>
    Object.assign(form.form.sportInsureInfo, { idNumber: '330106199305121228' }),
  )
  await expectNext('请输入队伍名', () => (form.form.teamName = '飞羽'))
  await expectNext('请选择性别', () => Object.assign(form.profile, { sex: 0 }))
  await expectNext('请选择级别', () => Object.assign(form.profile, { level: 3 }))
  expect(calls).not.toContain('sex saved')
  // Remarks are checked after the sex is saved, so this refusal is the first to leave a trace of
  // the profile in `calls`.
  await expectNext('请填写备注信息', () => (form.activity.memberRemarkList[0]!.value = '42'))
  expect(calls.at(-1)).toBe('sex saved')
  expect(await outcome(submit)).toBe('payment')
  // The last submit saves the sex a second time, as the one before stopped between the two
  // savings.
  expect(calls.slice(-3)).toEqual(['sex saved', 'level saved', 'payment'])
})

it('goes no further without a yes to the notice, and runs once at a time', async () => {
  const form = openForm()
  form.form.isCheckoutXY = true
  expect(await outcome(submitter(form, false))).toBe('applyNoticePop')

  calls.length = 0
  const submit = submitter(form)
  // The second call comes while the first still waits, and must not ask again.
  await Promise.all([submit(), submit()])
  expect(calls.filter((name) => name === 'applyNoticePop')).toHaveLength(1)
})

it('asks for no money while it is not known whether the sign-up is insured', async () => {
  const form = openForm()
  form.form.isCheckoutXY = true
  form.activity.isInsuranceSettled = async () => false
  // No toast is shown here, so the notice, agreed to before the check of the insurance, stays the
  // last entry.
  expect(await outcome(submitter(form))).toBe('applyNoticePop')
})

it('asks whether friends whose places have just gone shall wait', async () => {
  const form = openForm()
  form.form.isCheckoutXY = true
  Object.assign(form, { import_type: 'hang', friends: { hangPeopleDetails: [{}] } })
  // The reply raises the count of those who would wait to 1, and `Boolean(1)` reports the loading
  // as a success.
  form.groups.getApplyInfo = async () => Boolean((form.waitingCount = 1))
  form.activity.details.applyNotice = ''
  expect(await outcome(submitter(form, false))).toBe('waitPop')
})
