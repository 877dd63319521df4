/*
 * Gives the detail page of an event its actions: opening other pages, changing the status,
 * cancelling, withdrawing, starting, sharing and exporting. Most changes go through a sender made
 * with useChange, and only a truthy outcome leads on to finish, which shows a toast and emits
 * newMatchPages-changed. The actions share the event record, which must be loaded before those
 * that read it through current are called.
 */
import { events } from '@/common/events'
import type { Id } from '@/common/request'
import { sharePageOrTell } from '@/common/share'
import { showToast } from '@/common/util'
import ReasonPop from '@/components/ly-ui/reason-pop.vue'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import type { RecordLoader } from '@/libs/record'
import { useSheet } from '@/libs/sheet'
import { copyText } from '@/platform/clipboard'
import { canShare } from '../components/shareCards'
import { WITHDRAW_QUESTION } from '../components/withdrawQuestion'
import { FEWEST_PLAYERS } from '../gamesOptions'
import {
  cancelMatch,
  changeMatchEventStatus,
  type EventStatus,
  fetchAllPlayerList,
  fetchGameIds,
  fetchMatchDetail,
  generateSchedules,
  type MatchDetailView,
  previewMatchup,
  selfWithdrawMatch,
} from '../service'
import { exportText } from './exportText'
import QrcodePopup from './qrcode-popup.vue'
import StartMatchPopup, { type StartSettings } from './start-match-popup.vue'

/** What an organiser and his players do with an event. It is there whenever one of these is called. */
export function useEventActions(matchEventId: Id, event: RecordLoader<MatchDetailView>) {
  const page = usePage()
  const askReason = useSheet(ReasonPop)
  const askStart = useSheet(StartMatchPopup)
  const showCode = useSheet(QrcodePopup)
  // Reads the record at each call, so an action sees the event as last loaded and not as it was
  // when the actions were made.
  const current = () => event.record.value!

  async function isNow(holds: (detail: MatchDetailView) => boolean) {
    const now = await fetchMatchDetail(matchEventId)
    // A missing reply is passed on as it is and stays distinct from false, which means that the
    // event was read and the condition does not hold.
    return now && holds(now)
  }

  const sendStatus = useChange({
    title: (target) => (target === 'FINISHED' ? '结束中...' : '处理中...'),
    send: (targetStatusCode: EventStatus) => changeMatchEventStatus({ matchEventId, targetStatusCode }),
    isDone: (target) => isNow(({ matchEvent }) => matchEvent.statusCode === target),
    onRefused: event.reload,
  })
  // A cancelled match has no details that could tell; it may be cancelled again.
  const sendCancel = useChange({ send: () => cancelMatch({ matchEventId }), onRefused: event.reload })
  const sendWithdrawal = useChange({
    title: '退赛中...',
    send: (withdrawReason: string) => selfWithdrawMatch({ matchEventId, withdrawReason }),
    isDone: () => isNow(({ isSignedUp }) => !isSignedUp),
    onRefused: event.reload,
  })
  const sendStart = useChange({
    title: '开启中...',
    async send(settings: StartSettings) {
      const isRandom = settings.pairingRule === 'RANDOM'
      // courtCount stands before the settings, which may override it; requestId stands after them.
      // The plan is built once, so the preview and the schedule carry the same requestId.
      const plan = { matchEventId, courtCount: 1, ...settings, requestId: Date.now() }
      // The match gets the very games that were drawn.
      if (isRandom && !(await previewMatchup(plan))) return null
      // Only a random draw has a preview to take over; for the other rules usePreviewResult is
      // false.
      return generateSchedules({ ...plan, usePreviewResult: isRandom, autoChangeStatus: true })
    },
    traces: () => fetchGameIds(matchEventId),
    onRefused: event.reload,
  })

  function finish(text: string) {
    void showToast(text)
    events.emit('newMatchPages-changed', matchEventId)
  }

  async function changeStatus(target: EventStatus, text: string) {
    if (await sendStatus(target)) finish(text)
  }

  return {
    signUp: () => page.open('/pages/newMatchPages/select-position', { matchEventId }),
    edit: () => page.open('/pages/newMatchPages/launch', { matchEventId, mode: 'edit' }),
    managePlayers: () => page.open('/pages/newMatchPages/manage-players', { matchEventId }),

    closeSignup: () => changeStatus('SIGNUP_END', '报名已截止'),

    async reopenSignup() {
      // The next start makes new games.
      const question = { yes: '恢复报名', no: '点错了', isCareful: true }
      const warning = '比赛已开启，恢复报名后须重新开启，届时已记的比分将被清空，是否恢复报名？'
      // Only a match in play has scores to lose, so in any other status the signup opens again
      // without a question.
      if (current().matchEvent.statusCode === 'PLAYING' && !(await page.ask(warning, question))) return
      await changeStatus('SIGNUP_ING', '已恢复可报名')
    },

    async end() {
      // The status is sent from within the question, through onYes, whereas reopenSignup sends it
      // after its question has closed.
      const onYes = () => sendStatus('FINISHED')
      if (await page.ask('确定要结束这场比赛吗？', { yes: '结束', onYes })) finish('比赛已结束')
    },

    async cancel() {
      const question = { yes: '取消比赛', no: '点错了', isCareful: true, onYes: sendCancel }
      if (!(await page.ask('取消后无法恢复, 是否确定取消这次比赛?', question))) return
      // The message goes along with the leaving, so finish is not used here; the change is emitted
      // once page.leave has settled.
      await page.leave({ say: '取消成功', instead: '/pages/newMatchPages/index' })
      events.emit('newMatchPages-changed', matchEventId)
    },

    async withdraw() {
      const reason = await askReason({ ...WITHDRAW_QUESTION, onYes: sendWithdrawal })
      // The reason may be left empty, so '' is still a withdrawal. A check for truthiness would
      // take it for a question closed without an answer.
      if (reason !== undefined) finish('退赛成功')
    },

    async start() {
      // Players may have come and gone since the page was opened.
      const now = await page.wait(fetchMatchDetail(matchEventId))
      // The fetch takes time, and if another page has come on top meanwhile, no popup may open
      // over it.
      if (!now || !page.isTop) return
      // Puts the fresh event into the shared record, so the page and the popup go by the same
      // number of players.
      event.record.value = now
      const players = now.signupCount
      if (players < FEWEST_PLAYERS) return void page.ask('8人转模式最少需要4人哦', { title: '', yes: '好的', no: '' })
      if (await askStart({ players, onStart: sendStart })) finish('比赛已开启')
    },

    share() {
      if (canShare(current())) return void sharePageOrTell()
      void page.ask('本次比赛报名，组织者已设置不可分享哦', { title: '', yes: '好的', no: '' })
    },

    async showSignupCode() {
      // The code is read before the sheet opens; the event is reloaded only after the sheet has
      // closed.
      const { shareQrCode } = current()
      if (!shareQrCode) return void showToast('二维码未生成')
      await showCode(shareQrCode)
      // Players have scanned it from this phone and signed up.
      void event.reload()
    },

    exportList: exclusive(() => {
      // Not awaited: copyText receives the promise itself. The players are fetched anew, while the
      // facts of the event come from the loaded record.
      const text = page.wait(fetchAllPlayerList(matchEventId), '生成名单中...')
      const { matchEvent } = current()
      return copyText(
        text.then((players) => players && exportText(matchEvent, players)),
        '名单已复制到剪切板',
      )
    }),
  }
}

export type EventActions = ReturnType<typeof useEventActions>
