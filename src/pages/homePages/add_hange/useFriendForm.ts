import { computed, nextTick, reactive, shallowRef } from 'vue'
import { type ActivityDetails, type HangRecord, activity_details, verifyIdNum } from '@/api/activity'
import type { HangPerson, InsuredIdentity, RemarkAnswer } from '@/api/common'
import { codeFrom, ID_KIND, SEX } from '@/common/enums'
import { showToast } from '@/common/util'
import { type PageMembers, getCurrentPages, goBack, usePageEntry } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { decodeText } from '@/libs/query'
import { replyOf } from '@/libs/request'
import { isEmptyNotZero } from '@/libs/tool'
import { useUserStore } from '@/store/modules/user'
import { useActivityGroups } from '@/components/member/groupModule'
import { levelFromHistory } from '../signUp/friendRules'
import { fillIdentity, newIdentity } from '@/components/person/identity'
import { checkIdentity, checkRemarks, sigupVerify } from '../signUp/signUpChecks'
import { type RemarkField, toAnswers, useRemarks } from '../signUp/useRemarks'

/** A value that was missing on the page before arrives as the text of it. */
const textOf = (raw?: string) => (raw && raw !== 'null' && raw !== 'undefined' ? decodeText(raw) : undefined)
const numberOf = (raw?: string) => (textOf(raw) === undefined ? null : Number(raw))

function readAnswers(text = '[]'): RemarkField[] {
  try {
    const answers = JSON.parse(text) as RemarkAnswer[]
    return answers.map(({ keyId, key, value }) => ({ id: keyId, remarkName: key, remarkExample: '', value }))
  } catch {
    return []
  }
}

/** One friend as the organiser wants to know him; handed to the sign-up page below. */
export function useFriendForm() {
  const entry = usePageEntry()
  const { query } = entry
  const id = query.id ?? ''
  const isEdit = query.import_type === 'edit'
  const user = useUserStore()

  const known: InsuredIdentity = {
    cardType: codeFrom(ID_KIND, query.cardType),
    realName: textOf(query.realName),
    idNumber: textOf(query.idNumber),
    birthday: textOf(query.birthday),
    xbSex: codeFrom(SEX, query.xbSex),
  }
  const form = reactive({
    nick_name: isEdit
      ? (textOf(query.nick_name) ?? '')
      : `${user.userinfo.nickName}挂${Number(query.hangListLength) + 1}`,
    sex: codeFrom(SEX, query.sex) ?? null,
    level: numberOf(query.level) ?? (isEdit ? null : 1),
    sportInsureInfo: newIdentity(),
  })
  fillIdentity(form.sportInsureInfo, known)

  const { memberRemarkList, remarkReason, getActRemark } = useRemarks(id)
  if (isEdit) {
    memberRemarkList.value = readAnswers(textOf(query.memberRemarkList))
    remarkReason.value = textOf(query.remarkReason) ?? ''
  }
  const details = shallowRef<Partial<ActivityDetails>>({})
  const groups = useActivityGroups(id, textOf(query.groupId))
  const state = shallowRef<'loading' | 'loaded' | 'failed'>('loading')

  async function load() {
    state.value = 'loading'
    const [activity, hasGroups] = await Promise.all([
      replyOf(activity_details({ activityId: id })),
      groups.getApplyInfo(),
      isEdit || getActRemark(),
    ])
    details.value = activity ?? {}
    state.value = activity && hasGroups ? 'loaded' : 'failed'
  }

  /** Somebody whom the user signed up before. */
  function fillIn(record: HangRecord) {
    const level = levelFromHistory(record, details.value.sportId)
    Object.assign(form, { nick_name: record.nickName, sex: record.sex, level })
  }

  async function findRefusal() {
    const { nick_name, sex, level, sportInsureInfo } = form
    const group = groups.checkedGroup
    if (!nick_name) return '请输入昵称'
    if (!isEmptyNotZero(sex)) return '请选择性别'
    if (!level) return '请选择等级'
    return (
      checkIdentity(sportInsureInfo, details.value) ??
      (await checkOwner()) ??
      checkRemarks(memberRemarkList.value) ??
      sigupVerify(group, group && groups.countMember(group), { level, sex })
    )
  }

  /** The card must be that of the friend, as far as the server can tell. */
  async function checkOwner() {
    const { cardType, realName, idNumber } = form.sportInsureInfo
    if (!details.value.isBuyInsure || cardType === ID_KIND.passport) return
    const reply = await replyOf(verifyIdNum({ realName, idNumer: idNumber }))
    if (String(reply?.data) === 'false') return '请填写正确的姓名或身份证号'
    const own = user.userinfo
    if (realName === own.realName && idNumber === own.idNumber) return '真实姓名和身份证号不能与本人相同！'
  }

  const addHange = exclusive(async () => {
    const refusal = await findRefusal()
    // He may have gone back during the check.
    if (!entry.isTop) return
    if (refusal) return void showToast(refusal)
    const friend = toHangPerson()
    const signUp = getCurrentPages().at(-2)
    await goBack()
    // When the phone had dropped the app meanwhile, the sign-up page starts anew at this moment.
    await nextTick()
    if (signUp) handBack(signUp.page, friend)
  })

  function toHangPerson(): HangPerson {
    return {
      nick_name: form.nick_name,
      sex: form.sex!,
      level: form.level!,
      groupId: groups.checkedGroup!.groupId,
      groupMany: groups.checkedGroup!.applyAmount,
      memberRemarkList: toAnswers(memberRemarkList.value),
      ...form.sportInsureInfo,
    }
  }

  /** In place of the entry that was edited, or as the last one. */
  function handBack(signUp: PageMembers, friend: HangPerson) {
    const list = [...((signUp.hangPeopleDetails ?? []) as HangPerson[])]
    list[isEdit ? Number(signUp.editHangIndex ?? 0) : list.length] = friend
    signUp.hangPeopleDetails = list
    const countMany = signUp.countMany as (() => void) | undefined
    countMany?.()
  }

  return reactive({
    form,
    known,
    memberRemarkList,
    remarkReason,
    details,
    groups,
    state,
    isNamed: computed(() => Boolean(details.value.isBuyInsure || details.value.isRealName)),
    load,
    fillIn,
    addHange,
  })
}
