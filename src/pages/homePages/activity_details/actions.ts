/*
 * Turns the state of an activity and the features of its page into a table of buttons, one entry
 * for each ActionName. Labels, grey states and the ids taken from the details are read when
 * actionsOf runs, so the table has to be built again once the activity has changed. The handlers
 * do their work only on a tap, mostly by calling one of the features or by opening a page.
 */
import type { Component } from 'vue'
import IconMore from '~icons/ph/dots-three-circle'
import IconEdit from '~icons/ph/pencil-simple-line'
import IconShare from '~icons/ph/share-fat'
import { KIND, MATCH_TYPE } from '@/common/enums'
import { money } from '@/libs/money'
import type { PageHandle } from '@/libs/page'
import type { Activity } from '@/components/activity/activityDetails'
import type { ActivityShare } from '@/components/activity/activityShare'
import type { useActions } from '@/components/ly-ui/actions'
import type { AaCosts } from './aa/useAaCosts'
import type { AaPayment } from './aa/useAaPayment'
import type { Album } from './album/useAlbum'
import type { MatchEntry } from './match/useMatchEntry'
import type { MySignUp } from './mySignUp/useMySignUp'
import type { UnpaidOrder } from './mySignUp/useUnpaidOrder'
import { offersOf } from './offers'
import type { SignUpEntry } from './signUp/useSignUpEntry'
import type { StopActivity } from './stopActivity/useStopActivity'

// Every button of the bottom bar and of its "更多" sheet: what it is called and what it does.
// Who is offered which one stands in offers.ts.

export type ActionName =
  | 'share'
  | 'plainShare'
  | 'more'
  | 'edit'
  | 'editPaused'
  | 'signUp'
  | 'queueSignUp'
  | 'freeSignUp'
  | 'playerSignUp'
  | 'captainSignUp'
  | 'ownSignUp'
  | 'friendSignUp'
  | 'proxySignUp'
  | 'organiserSignUp'
  | 'continuePay'
  | 'cancelSignUp'
  | 'payAa'
  | 'payAaAsOrganiser'
  | 'collect'
  | 'signUpDetails'
  | 'cancelledMembers'
  | 'temporaryAdmin'
  | 'stopActivity'
  | 'uploadAlbum'
  | 'evaluate'
  | 'inviteTeamMember'
  | 'matchSituation'
  | 'matchGroups'
  | 'matchTeams'
  | 'groupPlayers'
  | 'divideTeams'
  | 'endMatch'
  | 'resetMatch'

export interface Action {
  label: string
  /**
   * Takes no arguments, so whatever a handler needs, such as 'free' or 'team' for toSign, is bound
   * in the table.
   */
  run: () => unknown
  /** Among the small buttons of the bar. */
  icon?: Component
  /** main: the step that most people come for; free: a free-play place; else beside them. */
  kind?: 'main' | 'free'
  /** Looks disabled. A tap still tells why. */
  isGrey?: boolean
  /** It cannot be undone. */
  isFinal?: boolean
}

/**
 * A Record over the whole union: a name added to ActionName without an entry in actionsOf fails
 * type checking, and so does an entry under an unknown name.
 */
export type Actions = Record<ActionName, Action>

/**
 * The caller hands in the features ready made. actionsOf creates none, so the buttons work on the
 * very instances given here.
 */
interface Features {
  page: PageHandle
  activity: Activity
  signUp: SignUpEntry
  mySignUp: MySignUp
  unpaidOrder: UnpaidOrder
  aaCosts: AaCosts
  aaPayment: AaPayment
  stop: StopActivity
  match: MatchEntry
  share: ActivityShare
  album: Album
  offer: ReturnType<typeof useActions>
}

export function actionsOf({ page, activity, offer, ...features }: Features): Actions {
  const { signUp, mySignUp, unpaidOrder, aaCosts, aaPayment, stop, match, share, album } = features
  const { id: activityId, showTypeTxt } = activity
  const { type, isInOpenSignTime, clubId, sportId } = activity.details
  // Greys signUp, playerSignUp and captainSignUp outside the sign-up period; the other ways to
  // sign up do not carry the flag. It changes the look alone, as run stays in place.
  const isGrey = !isInOpenSignTime
  // Shared by the labels of both pay buttons. It is for display: the order that aaPayment creates
  // sends the activity and the way to pay, but no amount.
  const unitCost = money.text(activity.details.unitCost)
  // Every kind but training is evaluated as 'activity', matches included.
  const evaluated = type === KIND.training ? 'train' : 'activity'
  // Changes only the label of resetMatch, which then says that the groups are made anew; the
  // handler is the same for all match types.
  const isRotation = activity.matchDo.matchType === MATCH_TYPE.rotation
  const toEditAct = () => page.open('/pages/homePages/editAcitve', { id: activityId })

  // Kept in a constant because `more` looks up entries in it. That happens inside run, when the
  // table is complete: the names then follow the activity as it stands at the tap, while the
  // entries are those built here. Handlers such as share.open are passed without their object, so
  // they must not rely on `this`.
  const actions: Actions = {
    share: { label: `分享${showTypeTxt}`, run: share.open },
    plainShare: { label: '分享', icon: IconShare, run: share.open },
    more: { label: '更多', icon: IconMore, run: () => offer(offersOf(activity).more.map((name) => actions[name])) },
    edit: { label: '修改', icon: IconEdit, run: toEditAct },
    editPaused: { label: `修改${showTypeTxt}`, run: toEditAct },

    signUp: { label: signUp.sigupButtonText, kind: 'main', isGrey, run: () => signUp.toSign() },
    queueSignUp: { label: '等位报名', kind: 'main', run: () => signUp.toSign() },
    freeSignUp: { label: `名额剩余：${signUp.residueFreeNum}`, kind: 'free', run: () => signUp.toSign('free') },
    playerSignUp: { label: '队员报名', kind: 'main', isGrey, run: () => signUp.toSign() },
    captainSignUp: { label: '队长报名', kind: 'main', isGrey, run: () => signUp.toSign('team') },
    ownSignUp: { label: '自己报名', run: () => signUp.toSign() },
    friendSignUp: { label: '代好友报名', kind: 'main', run: () => signUp.to_hang('hang') },
    proxySignUp: { label: '替人报名', run: signUp.chooseOthers },
    organiserSignUp: { label: '组织者代报', run: () => signUp.to_hang('era') },
    inviteTeamMember: { label: '邀请队员', kind: 'main', run: share.inviteTeamMember },
    cancelSignUp: { label: '取消报名', run: mySignUp.cancelApply },
    continuePay: { label: '继续支付', kind: 'main', run: unpaidOrder.continuePay },

    payAa: { label: `￥${unitCost} 立即支付`, kind: 'main', run: aaPayment.askPayment },
    payAaAsOrganiser: { label: `￥${unitCost} 支付`, run: aaPayment.askPayment },
    collect: { label: activity.isSendPayNotify ? '收款明细' : '一键收款', kind: 'main', run: aaCosts.toPayers },

    matchSituation: { label: '查看赛况', kind: 'main', run: match.toWatchOuts },
    matchGroups: { label: '查看分组', run: match.toWatchGroup },
    matchTeams: { label: '查看分队', run: match.toWatchTeam },
    groupPlayers: { label: '比赛分组', kind: 'main', run: match.toGrouping },
    divideTeams: { label: '去分队', kind: 'main', run: match.toGrouping },
    endMatch: { label: '结束比赛', run: match.endMatch },
    resetMatch: { label: isRotation ? '重置比赛（重新分组）' : '重置比赛', isFinal: true, run: match.resetMatch },
    stopActivity: { label: type === KIND.match ? '取消比赛' : '解散活动', isFinal: true, run: stop.askStopActivity },

    uploadAlbum: { label: '上传影集', run: album.open },
    evaluate: {
      label: '写评价',
      // The keys differ by page: this one takes the activity as id, the lists below take it as
      // activityId.
      run: () => page.open('/pages/evaluatePages/write_evaluate', { type: evaluated, id: activityId }),
    },

    signUpDetails: {
      label: '报名详情',
      run: () => page.open('/pages/homePages/signUp_member_detail', { activityId }),
    },
    cancelledMembers: {
      label: '取消报名详情',
      run: () => page.open('/pages/activityPages/cancel_member_list', { activityId }),
    },
    temporaryAdmin: {
      label: '设置临时管理员',
      run: () => page.open('/pages/activityPages/temporary_admin_list', { activityId, clubId, sportId }),
    },
  }
  return actions
}
