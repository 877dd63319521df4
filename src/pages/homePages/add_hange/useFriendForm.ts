/*
 * Keeps the form for one friend, from the values the page was opened with to the answer it leaves
 * with. The activity, its groups and its remark questions are loaded together, and the details
 * then decide which checks apply. Submitting runs the checks in findRefusal and either shows the
 * first refusal or leaves with the record that toHangPerson builds. The friend himself is not
 * saved here, only handed on.
 */
import { computed, markRaw, reactive } from 'vue'
import { type ActivityDetails, type HangRecord, activity_details, verifyIdNum } from '@/api/activity'
import type { HangPerson } from '@/api/common'
import { getToken } from '@/common/auth'
import { ID_KIND, type Sex } from '@/common/enums'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { replyOf } from '@/libs/request'
import { isEmptyNotZero } from '@/libs/tool'
import { useUserStore } from '@/store/modules/user'
import { useActivityGroups } from '@/components/member/groupModule'
import { levelFromHistory } from '../signUp/friendRules'
import { fillIdentity, newIdentity } from '@/components/person/identity'
import { checkIdentity, checkRemarks, sigupVerify } from '../signUp/signUpChecks'
import { toAnswers, useRemarks } from '../signUp/useRemarks'

/** One friend as the organiser wants to know him; handed back to the sign-up page. */
export function useFriendForm() {
  const page = usePage<'/pages/homePages/add_hange'>()
  page.endWithReload()
  const { id = '' } = page.query
  // Empty when nothing was carried here; the form then starts from its defaults.
  const known = page.carried ?? {}
  const user = useUserStore()

  // Sex has no default, and null means that it is not chosen yet; level begins at 1.
  const form = reactive({
    nick_name: known.nick_name ?? '',
    sex: (known.sex ?? null) as Sex | null,
    level: known.level ?? 1,
    sportInsureInfo: newIdentity(),
  })
  fillIdentity(form.sportInsureInfo, known)

  // The loader is taken out, so that spreading `remarks` into the result below does not expose it.
  const { getActRemark, ...remarks } = useRemarks(id, known.memberRemarkList)
  const groups = useActivityGroups(id, known.groupId)
  const activity = useRecord(async () => {
    if (!getToken()) return null
    const [details, ...parts] = await Promise.all([
      activity_details({ activityId: id }),
      groups.getApplyInfo(),
      getActRemark(),
    ])
    // If either part answers false, the whole record is null, so the form does not work with
    // details whose groups or questions failed to load.
    return parts.includes(false) ? null : details
  })
  // An empty object until the record is there, so that flags read as undefined instead of
  // throwing.
  const details = computed((): Partial<ActivityDetails> => activity.record.value ?? {})

  /** Somebody whom the user signed up before. */
  function fillIn(record: HangRecord) {
    // The level depends on the sport of this activity, so it is worked out anew and not copied.
    // Identity, group and remarks stay as they were entered.
    const level = levelFromHistory(record, details.value.sportId)
    Object.assign(form, { nick_name: record.nickName, sex: record.sex, level })
  }

  // Answers the first message that applies, or nothing. The `??` chain stops at the first message,
  // so the server is asked about the card only once the local checks before it have passed.
  // toHangPerson reads the group without a check, so a missing group has to be refused here.
  async function findRefusal() {
    const { nick_name, sex, level, sportInsureInfo } = form
    const group = groups.checkedGroup
    if (!nick_name) return '请输入昵称'
    if (!isEmptyNotZero(sex)) return '请选择性别'
    if (!level) return '请选择等级'
    return (
      checkIdentity(sportInsureInfo, details.value) ??
      (await checkOwner()) ??
      checkRemarks(remarks.memberRemarkList.value) ??
      sigupVerify(group, group && groups.countMember(group), { level, sex })
    )
  }

  /** The card must be that of the friend, as far as the server can tell. */
  async function checkOwner() {
    const { cardType, realName, idNumber } = form.sportInsureInfo
    // Without insurance, or with a passport, nothing is compared, not even with the user's own
    // data.
    if (!details.value.isBuyInsure || cardType === ID_KIND.passport) return
    const reply = await replyOf(verifyIdNum({ realName, idNumer: idNumber }))
    // Only an explicit false refuses, as a boolean or as text. Without a reply the check goes on
    // to the comparison below.
    if (String(reply?.data) === 'false') return '请填写正确的姓名或身份证号'
    const own = user.userinfo
    // Both must match to be refused: a friend who merely shares the user's name passes.
    if (realName === own.realName && idNumber === own.idNumber) return '真实姓名和身份证号不能与本人相同！'
  }

  const addHange = exclusive(async () => {
    const refusal = await findRefusal()
    // He may have gone back during the check.
    if (!page.isTop) return
    if (refusal) return void showToast(refusal)
    await page.leave({ answer: toHangPerson() })
  })

  // Uses the keys by which `known` is read above, such as nick_name, groupId and memberRemarkList,
  // so an answer can be carried back here and fill the form again. The identity is spread last and
  // lies flat beside them.
  function toHangPerson(): HangPerson {
    return {
      nick_name: form.nick_name,
      sex: form.sex!,
      level: form.level,
      groupId: groups.checkedGroup!.groupId,
      groupMany: groups.checkedGroup!.applyAmount,
      memberRemarkList: toAnswers(remarks.memberRemarkList.value),
      ...form.sportInsureInfo,
    }
  }

  // `reactive` unwraps the computed values and refs for the template; markRaw exempts the activity
  // record, whose own refs stay refs.
  return reactive({
    form,
    known,
    ...remarks,
    activity: markRaw(activity),
    details,
    groups,
    isNamed: computed(() => Boolean(details.value.isBuyInsure || details.value.isRealName)),
    fillIn,
    addHange,
  })
}
