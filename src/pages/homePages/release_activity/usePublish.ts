/*
 * Takes a filled form from the button to the server. `publish` goes through bans, gaps, questions
 * about insurance and the sports of the club, and each of them can end the run with nothing sent.
 * What passes parts into three ways: a weekly activity is saved through its task, a match goes out
 * at once, and another activity is confirmed first. All three upload the pictures before they send
 * the form from `filledIn`.
 */
import { type ActivityPublishInfo, publishActivity, publishMatch, publishTrackActivity } from '@/api/activity'
import type { ClubRiskControl } from '@/api/club'
import { type Id, isSame } from '@/common/request'
import { reLaunch, showToast } from '@/common/util'
import { usePublication } from '@/components/activity/form/publication'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { RISKS } from '../club_details/notices'
import { findFault, insuranceFault } from './publishChecks'
import { type PublishForm, toBody } from './record'
import { useClubPolicy } from './useClubPolicy'
import type { Drafts } from './useDrafts'
import type { PublishContext } from './usePublishForm'
import type { Task } from './useTask'

/** A club's `clubRiskControlDoList` by `type`. */
const RISK = { freePlay: 1, publishing: 5 }

interface Surroundings {
  form: PublishContext
  drafts: Drafts
  task: Task
  /** Stores the pictures that are only on the phone; nothing when one failed. */
  upload: () => Promise<unknown>
  /** Brings into sight what is missing. */
  showGap: () => void
  /** The same, of the insurances. */
  showInsurance: () => void
}

/** Checks the form, asks what has to be asked, and publishes. */
export function usePublish({ form, drafts, task, upload, showGap, showInsurance }: Surroundings) {
  const { mode, info, sport, isTrack, currentClub, sports, sportName, lastingVerdict } = form
  const page = usePage<'/pages/homePages/release_activity'>()
  const policy = useClubPolicy(form)

  const send = usePublication((body: ActivityPublishInfo) => {
    // The match is asked first, so one in athletics goes out as a match and not as a track
    // activity.
    if (mode.match) return publishMatch({ ...body, ...mode.match })
    return isTrack.value ? publishTrackActivity(body) : publishActivity(body)
  })

  const publish = exclusive(async () => {
    const ban = riskOf(RISK.publishing)
    if (ban) return void (await tellBan(ban))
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
    // Either may change the form and still answer false: accepting the insurance sets
    // `isBuyInsure` but stops here, so that the next try runs `insuranceFault` on the plan and its
    // holder.
    if (!(await isFreePlayAllowed()) || !(await policy.isInsuranceSettled())) return
    const decision = await policy.decide()
    // No decision means that the user wants to change the form; "without" goes on just as "buy"
    // does.
    if (!decision || !(await hasClubSport())) return
    if (mode.taskId) return updateTask()
    if (mode.match) return publishNow()
    // The question names the sport.
    if (!(await sports.need())) return
    // Stays null when the question is closed or the sending fails, and then nothing follows.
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

  // Without a club or a list of risks this is undefined, which counts as no ban.
  const riskOf = (risk: number) => currentClub.value?.clubRiskControlDoList?.find(({ type }) => type === risk)

  function tellBan({ type, endDate }: ClubRiskControl) {
    const { title, text } = RISKS[type]!
    return page.ask(text(endDate), { title, yes: '关闭', no: '' })
  }

  async function isFreePlayAllowed() {
    const ban = info.isSupportFreePlay ? riskOf(RISK.freePlay) : undefined
    if (!ban) return true
    // Free play is taken off the form, yet the answer is false: the user publishes again, having
    // seen what changed.
    if (await tellBan(ban)) Object.assign(info, { isSupportFreePlay: 0, freePlayCount: '' })
    return false
  }

  async function hasClubSport() {
    const club = mode.taskId ? undefined : currentClub.value
    // A weekly activity that is edited, or one without a club, has no list to be checked against.
    if (!club || club.sportList?.some(({ sportId }) => isSame(sportId, info.sportId))) return true
    const text = `您俱乐部无此品类，请先添加后发起${mode.word}`
    if (!(await page.ask(text, { yes: '去添加' }))) return false
    const isChanged = await page.open('/pages/homePages/release_club', {
      import_type: 'edit',
      id: club.id,
      isEditSport: true,
    })
    if (isChanged) await form.clubs.reload()
    // Even with the sport added this run ends; the reloaded clubs count at the next try.
    return false
  }

  const confirmation = () => `1.当前发布为${sportName.value}${mode.word}，发布后请在${sportName.value}类目下查看！
2.此活动将会同步到“高德APP”、“支付宝APP”、“美团APP”、“大众点评APP”展示`

  /** Members read that they are insured only where the insurance of the club holds. */
  const filledIn = (): PublishForm => ({
    ...info,
    isOpenClubInsure: lastingVerdict.value.isInForce ? info.isOpenClubInsure : 0,
  })

  /** Answers the id; null when the form has not gone out, and the user knows why. */
  async function sendForm(): Promise<Id | null> {
    // Uploading comes before `toBody`, which copies the form as it stands at that moment.
    if (!(await upload())) return null
    const body = toBody(filledIn(), mode)
    // For a match the sport of the page overrides the one in the form.
    const id = await send(mode.match ? { ...body, sportId: sport.value } : body)
    // The draft goes only once there is an id, so a failed sending loses nothing that was stored.
    if (id !== null && !mode.match) drafts.remove()
    return id
  }

  async function publishNow() {
    const id = await sendForm()
    if (id === null) return
    await page.say('发布成功')
    // The user may have left during the message, and is not pulled away from another page.
    if (page.isTop) void reLaunch('/pages/homePages/activity_details', { id })
  }

  async function updateTask() {
    // A failed upload keeps the task from being saved, and a failed save keeps the page open.
    if (!(await upload()) || !(await task.save(filledIn()))) return
    await page.leave({ say: '保存成功', answer: true })
  }

  async function follow(id: Id, isPolicyDue: boolean) {
    // The offer takes the place of the success message. Either is awaited, since the page is
    // replaced right after.
    if (isPolicyDue) await policy.offer(id)
    else await page.say('发布成功')
    await page.replace('/pages/homePages/activity_details', { id })
  }

  return publish
}
