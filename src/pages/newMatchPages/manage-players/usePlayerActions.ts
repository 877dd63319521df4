/*
 * Wraps the changes an organiser makes to the sign-ups in `useChange` senders and reports success
 * through `finish`: a toast if there is a text, then `onDone`, then the event that the match has
 * changed. `onRefused` emits the same event but leaves out `onDone`. Most senders can also read
 * the player list again to recognise their own change in it. Only a draw leaves a result behind,
 * in `drawResultPlayers`.
 */
import { shallowRef } from 'vue'
import { events } from '@/common/events'
import { type Id, isSame } from '@/common/request'
import { showToast } from '@/common/util'
import ReasonPop from '@/components/ly-ui/reason-pop.vue'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'
import { useSheet } from '@/libs/sheet'
import { WITHDRAW_QUESTION } from '../components/withdrawQuestion'
import type { DrawnPlayer } from './draw-result.vue'
import {
  deleteSignupRecord,
  drawSignupOrder,
  fetchAllPlayerList,
  type MatchPlayer,
  organizerWithdrawMatch,
  swapSignupOrder,
  updateSignupOrder,
} from '../service'

interface Surroundings {
  matchEventId: Id
  onDone: () => void
}

/** What an organiser does with the players before the start. */
export function usePlayerActions({ matchEventId, onDone }: Surroundings) {
  const page = usePage()
  const askReason = useSheet(ReasonPop)
  /** In the order that was drawn. */
  const drawResultPlayers = shallowRef<DrawnPlayer[]>([])

  const isSignUp =
    ({ matchSignupId }: Pick<MatchPlayer, 'matchSignupId'>) =>
    (player: MatchPlayer) =>
      isSame(player.matchSignupId, matchSignupId)

  const onRefused = () => events.emit('newMatchPages-changed', matchEventId)

  const sendOrder = useChange({ title: '保存中...', send: updateSignupOrder, onRefused })
  const sendDraw = useChange({
    title: '抽签中...',
    send: () => drawSignupOrder({ matchEventId }),
    // Lots make another order.
    async traces() {
      const now = await fetchAllPlayerList(matchEventId)
      // The whole order becomes one string, so any moved player changes it: "11:1,12:2" turns into
      // "11:2,12:1". `orderFrom` splits at the same comma and colon, so both must change together.
      return now && [now.signup.map(({ matchSignupId, positionNo }) => `${matchSignupId}:${positionNo}`).join()]
    },
    onRefused,
  })
  const sendWithdrawal = useChange({
    title: '处理中...',
    send: organizerWithdrawMatch,
    async isDone(signUp) {
      const now = await fetchAllPlayerList(matchEventId)
      return now && now.withdrawn.some(isSignUp(signUp))
    },
    onRefused,
  })
  const sendRemoval = useChange({
    title: '删除中...',
    send: deleteSignupRecord,
    async isDone(signUp) {
      const now = await fetchAllPlayerList(matchEventId)
      return now && !now.withdrawn.some(isSignUp(signUp))
    },
    onRefused,
  })
  const sendExchange = useChange({
    title: '交换中...',
    send: (first: MatchPlayer, second: MatchPlayer) =>
      swapSignupOrder({ matchEventId, firstSignupId: first.matchSignupId!, secondSignupId: second.matchSignupId! }),
    // A second exchange would undo the first.
    async isDone(first, second) {
      const now = await fetchAllPlayerList(matchEventId)
      const player = now?.signup.find(isSignUp(first))
      // With the first player at 3 and the second at 6, the exchange is done once the fetched list
      // shows the first at 6. Both arguments must therefore still hold their positions from
      // before.
      return now && player?.positionNo === second.positionNo
    },
    onRefused,
  })

  function finish(text?: string) {
    if (text) void showToast(text)
    onDone()
    events.emit('newMatchPages-changed', matchEventId)
  }

  return {
    drawResultPlayers,

    // The number sent is each player's `positionNo`, not the place in the array, so the list must
    // be renumbered before the call. Entries without a sign-up id are left out.
    async sort(order: MatchPlayer[]) {
      const updates = order.flatMap(({ matchSignupId, positionNo: signupOrderNo }) =>
        matchSignupId === undefined ? [] : [{ matchSignupId, signupOrderNo }],
      )
      if (await sendOrder({ updates })) finish('排序成功')
    },

    async exchange(first: MatchPlayer, second: MatchPlayer) {
      if (await sendExchange(first, second)) finish('交换成功')
    },

    async draw(players: MatchPlayer[]) {
      const text = '请注意,八人转抽签将改变选手前后顺序,是否抽签?'
      if (!(await page.ask(text, { title: '', yes: '抽签', no: '暂不' }))) return
      const reply = await sendDraw()
      if (!reply) return
      // A reply that is no object is read as the string from `traces`: "11:2,12:1" gives sign-up
      // '11' position 2 and '12' position 1.
      const drawn = typeof reply === 'object' ? (reply.orderList ?? []) : orderFrom(reply)
      drawResultPlayers.value = drawn.map(({ matchSignupId, signupOrderNo: positionNo }) => {
        // Somebody may have signed up since the list was loaded.
        const { name = '未知', avatar = '' } = players.find(isSignUp({ matchSignupId })) ?? {}
        return { matchSignupId, positionNo, name, avatar }
      })
      // The result is stored before `onDone` runs, so it can be read there. An empty draw shows
      // the warning, yet still counts as a change.
      finish(drawn.length ? undefined : '抽签结果异常')
    },

    async withdraw({ matchSignupId }: MatchPlayer) {
      const onYes = (withdrawReason: string) => sendWithdrawal({ matchSignupId: matchSignupId!, withdrawReason })
      // The request goes out from `onYes`, while the sheet is being answered; only undefined means
      // that nobody was withdrawn.
      if ((await askReason({ ...WITHDRAW_QUESTION, onYes })) !== undefined) finish('退赛成功')
    },

    async remove({ matchSignupId }: MatchPlayer) {
      const onYes = () => sendRemoval({ matchSignupId: matchSignupId! })
      if (await page.ask('确定要删除这条退赛记录吗？', { yes: '删除', onYes })) finish('删除成功')
    },
  }
}

/** What `traces` wrote down. */
const orderFrom = (trace: Id) =>
  String(trace)
    .split(',')
    .map((entry) => entry.split(':'))
    .map(([matchSignupId, position]) => ({ matchSignupId, signupOrderNo: Number(position) }))
