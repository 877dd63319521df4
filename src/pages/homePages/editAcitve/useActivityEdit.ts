/*
 * Runs the save of an edited activity as a chain in which each step can end it: cover picture,
 * insurance, form check, upload, sending, and last the paused state. The form and the paused state
 * go out in two separate calls, so the second can fail when the first is already stored. Dialogs
 * and leaving go through the page object.
 */
import type { Ref } from 'vue'
import {
  type ActivityDetails,
  activity_details,
  changeActivityNotify,
  changeTrackAct,
  pauseActivity,
} from '@/api/activity'
import { getCheckClubValidInsurance } from '@/api/club'
import { ACTIVITY_STATUS } from '@/common/enums'
import { events } from '@/common/events'
import { currentPosition } from '@/common/searchScope'
import { showToast } from '@/common/util'
import { isAthletics } from '@/components/activity/activityKinds'
import { buyClubInsurance, crowdFor, seeClubPolicies } from '@/components/insurance/clubInsurance'
import { useChange } from '@/libs/change'
import type { PageEdit } from '@/libs/edits'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { findFault } from './editChecks'
import { type EditForm, type PublishedActivity, placesOf, toBody } from './editRecord'
import { type InsuranceQuestion, insuranceQuestion, isOncePolicy, isPolicyConcerned } from './insuranceQuestion'

interface Editing extends PublishedActivity {
  isPaused: Ref<number | undefined>
  upload: () => Promise<unknown>
  /** Brings into sight what is missing. */
  showGap: () => void
  /** Begins again with what is stored. */
  restart: () => unknown
}

/** Checks the edited activity, asks what becomes of its insurance, and saves it. */
export function useActivityEdit(edit: PageEdit<PublishedActivity>) {
  const page = usePage()

  const send = useChange({
    load: edit.load,
    // The body is built from what the merge returns, not straight from the typed values, and the
    // kind of activity picks the call.
    send(typed: PublishedActivity) {
      const { details, form } = edit.merge(typed)
      const change = isAthletics(details) ? changeTrackAct : changeActivityNotify
      return change({ ...toBody(form, details), activityId: details.activityId })
    },
  })
  const pause = useChange({
    send: pauseActivity,
    // Loads the activity anew: status 1 is done once it is paused, status 0 once it is not.
    async isDone({ activityId, status }) {
      const activity = await activity_details({ activityId, ...currentPosition() })
      return activity && (activity.activityStatus === ACTIVITY_STATUS.paused) === Boolean(status)
    },
  })

  // The insurance is settled before the form is checked, so a user who turns to the insurance
  // instead of saving sees no complaint about the form.
  const save = exclusive(async ({ details, form, isPaused, upload, showGap, restart }: Editing) => {
    if (!form.activityAvatar) return void showToast('请选择活动封面图')
    if (!(await settlePolicy(details, form))) return
    const fault = findFault(form, details)
    if (fault) {
      showGap()
      return void showToast(fault)
    }
    if (!(await upload())) return
    const reply = await send({ details, form })
    if (!reply) return
    // A reply with tips is shown and ends the save here: no list is told to refresh, the paused
    // state is not sent, and the page stays open.
    if (reply !== true && reply.tips) return void page.ask(reply.tips, { yes: '我知道了', no: '' })
    events.emit('group_manage-updateGroupList', details.activityId)

    // Both sides are compared as 0 or 1, so an isPaused that is still undefined counts as not
    // paused.
    const status = isPaused.value ? 1 : 0
    const isMoved = status !== Number(details.activityStatus === ACTIVITY_STATUS.paused)
    if (!isMoved || (await pause({ activityId: details.activityId, status }))) return page.leave({ say: '修改成功' })
    // The form is stored by now and only the pausing failed, so the page starts again from the
    // stored state before it says so.
    void restart()
    void showToast('修改已保存，暂停报名未生效，请重试')
  })

  /* The insurance that the club holds for its organisers */

  /** Whether the save goes on. */
  async function settlePolicy(details: ActivityDetails, form: EditForm) {
    if (!isPolicyConcerned(details, form)) return true
    // For a policy of this activity alone the list is not fetched, as insuranceQuestion does not
    // read it then; the empty object stands in for the reply. For the others a missing reply stops
    // the save.
    const reply = isOncePolicy(details) ? {} : await page.wait(getCheckClubValidInsurance({ clubId: details.clubId! }))
    if (!reply) return false
    const question = insuranceQuestion(details, form, reply.validInsuranceList ?? [])
    return !question || askAbout(question, details, form)
  }

  async function askAbout(question: InsuranceQuestion, details: ActivityDetails, form: EditForm) {
    const title = '温馨提示'
    if (question === 'uncovered') return page.ask('改后的活动日期不在主理人险的保障时间内', { title })
    if (question === 'lost') {
      return page.ask('活动日期修改后原保单将失效且\n无法退保，是否确认修改？', { title, yes: '确认' })
    }
    const isGivenBack = question === 'giveBack'
    const text = isGivenBack
      ? '活动日期修改后原保单将失效，\n是否去退保？'
      : '活动日期修改后原保单将失效，如要重新投保请按如下操作：\n1、点击【重新投保】，在投保小程序完成购买。\n2、留在投保小程序查询保单，将原保单退保。'
    const answer = await page.ask(text, {
      title,
      yes: isGivenBack ? '去退保' : '重新投保',
      no: isGivenBack ? '直接保存修改' : '不退保，直接保存',
      onYes: () => (isGivenBack ? seeClubPolicies() : buyAgain(details, form)),
    })
    // The no button is the one that saves directly, so only false lets the save go on. Whoever
    // goes to the insurance instead has saved nothing yet.
    return answer === false
  }

  // Takes the new times from the form, with seconds added: "2026-12-27 09:15" becomes "2026-12-27
  // 09:15:00". The number of people follows from the places of the edited form, while club and
  // title are those of the loaded details.
  function buyAgain(details: ActivityDetails, form: EditForm) {
    const { clubId, organizerName, activityTitle, activityId } = details
    const personcnt = crowdFor(placesOf(form, details))
    const terms = {
      enddate: `${form.end}:00`,
      startdate: `${form.start}:00`,
      ensureday: 1,
      sportname: activityTitle,
      sportid: activityId,
    }
    return buyClubInsurance({ clubid: clubId!, clubname: organizerName, personcnt }, terms)
  }

  return save
}
