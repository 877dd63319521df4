import {
  type ActivityPublishInfo,
  publishActivity,
  publishMatch,
  publishTrackActivity,
  updateWeekAct,
} from '@/api/activity'
import { type Id, isSame } from '@/common/request'
import { reLaunch, showToast } from '@/common/util'
import { usePublication } from '@/components/activity/form/publication'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { findFault, insuranceFault } from './publishChecks'
import { toBody } from './record'
import { useClubPolicy } from './useClubPolicy'
import type { Drafts } from './useDrafts'
import type { PublishContext } from './usePublishForm'

/** A club's `clubRiskControlDoList` by `type`. */
const RISK = { freePlay: 1, publishing: 5 }

const ADVICE = `解决办法：基于可能原因积极解决问题，并于禁用恢复后不再违规操作。如有问题可联系客服，感谢您的理解和支持。`

interface Surroundings {
  form: PublishContext
  drafts: Drafts
  /** Stores the pictures that are only on the phone; nothing when one failed. */
  upload: () => Promise<unknown>
  /** Brings into sight what is missing. */
  showGap: () => void
  /** The same, of the insurances. */
  showInsurance: () => void
}

/** Checks the form, asks what has to be asked, and publishes. */
export function usePublish({ form, drafts, upload, showGap, showInsurance }: Surroundings) {
  const { mode, info, sport, isTrack, currentClub, sports, sportName, verdict } = form
  const page = usePage<'/pages/homePages/release_activity'>()
  const policy = useClubPolicy(form)

  const send = usePublication((body: ActivityPublishInfo) => {
    if (mode.match) return publishMatch({ ...body, ...mode.match })
    return isTrack.value ? publishTrackActivity(body) : publishActivity(body)
  })
  const saveTask = useChange({ send: updateWeekAct })

  const publish = exclusive(async () => {
    const ban = riskOf(RISK.publishing)
    if (ban) return tellBan(ban.endDate)
    const gap = insuranceFault(info)
    if (gap) {
      showInsurance()
      return void showToast(gap)
    }
    const fault = findFault(info, mode, isTrack.value)
    if (fault) {
      showGap()
      return void showToast(fault)
    }
    if (!(await isFreePlayAllowed()) || !(await policy.isInsuranceSettled())) return
    const decision = await policy.decide()
    if (!decision || !(await hasClubSport())) return
    if (mode.taskId) return updateTask(mode.taskId)
    if (mode.match) return publishNow()
    // The question names the sport.
    if (!(await sports.need())) return
    let id: Id | null = null
    await page.ask(confirmation(), {
      title: '温馨提示',
      yes: '好的',
      no: '',
      isBinding: true,
      onYes: async () => (id = await sendForm()),
    })
    if (id !== null) await follow(id, decision === 'buy')
  })

  const riskOf = (risk: number) => currentClub.value?.clubRiskControlDoList?.find(({ type }) => type === risk)

  async function tellBan(until = '') {
    const text = `主理人您好，您俱乐部已触发平台活动风控规则，为避免影响用户体验、将暂时禁止发布活动，敬请谅解。
管控至：${until}
可能原因：1.发布纯引流、虚假、刷屏等违规活动；2.在非指定板块发布活动，例如在首页活动区发布培训、在羽毛球活动区频繁发布非羽毛球活动。
${ADVICE}`
    await page.ask(text, { title: '平台管控通知', yes: '关闭', no: '' })
  }

  async function isFreePlayAllowed() {
    const ban = info.isSupportFreePlay ? riskOf(RISK.freePlay) : undefined
    if (!ban) return true
    const text = `您的俱乐部已触发免费玩风控规则，为避免影响用户体验、将暂时禁止开启免费玩，敬请谅解。
管控至：${ban.endDate ?? ''}
可能原因：1.发布虚假免费玩、强退免费玩用户等违规活动；2.其他免费玩相关违规行为。
${ADVICE}`
    if (await page.ask(text, { title: '平台管控通知', yes: '关闭', no: '' })) {
      Object.assign(info, { isSupportFreePlay: 0, freePlayCount: '' })
    }
    return false
  }

  async function hasClubSport() {
    const club = mode.taskId ? undefined : currentClub.value
    if (!club || club.sportList?.some(({ sportId }) => isSame(sportId, info.sportId))) return true
    const text = `您俱乐部无此品类，请先添加后发起${mode.word}`
    if (!(await page.ask(text, { yes: '去添加' }))) return false
    const isChanged = await page.open('/pages/homePages/release_club', {
      import_type: 'edit',
      id: club.id,
      isEditSport: true,
    })
    if (isChanged) void form.clubs.reload()
    return false
  }

  const confirmation = () => `1.当前发布为${sportName.value}${mode.word}，发布后请在${sportName.value}类目下查看！
2.此活动将会同步到“高德APP”、“支付宝APP”、“美团APP”、“大众点评APP”展示`

  /** Members read that they are insured only where the insurance of the club holds. */
  const filledIn = () => {
    const body = toBody(info, mode)
    return verdict.value.isInForce ? body : { ...body, isOpenClubInsure: 0 }
  }

  /** Answers the id; null when the form has not gone out, and the user knows why. */
  async function sendForm(): Promise<Id | null> {
    if (!(await upload())) return null
    const body = filledIn()
    const id = await send(mode.match ? { ...body, sportId: sport.value } : body)
    if (id !== null && !mode.match) drafts.remove()
    return id
  }

  async function publishNow() {
    const id = await sendForm()
    if (id === null) return
    await page.say('发布成功')
    if (page.isTop) void reLaunch('/pages/homePages/activity_details', { id })
  }

  async function updateTask(weekActId: Id) {
    if (!(await upload()) || !(await saveTask({ ...filledIn(), weekActId }))) return
    await page.leave({ say: '保存成功', answer: true })
  }

  async function follow(id: Id, isPolicyDue: boolean) {
    if (isPolicyDue) await policy.offer(id)
    else await page.say('发布成功')
    await page.replace('/pages/homePages/activity_details', { id })
  }

  return publish
}
