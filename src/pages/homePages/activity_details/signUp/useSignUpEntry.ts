import dayjs from 'dayjs'
import { computed, reactive } from 'vue'
import { type UnpaidOrder, getWaitPayList } from '@/api/common'
import config from '@/common/config'
import { FREE_PLAY, KIND, PAYMENT } from '@/common/enums'
import { isSame, listOf } from '@/common/request'
import { uma } from '@/common/services'
import { reLaunch, showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useMarkStore } from '@/store/modules/mark'
import type { Activity } from '@/components/activity/activityDetails'
import { CLUB_WITH_GIFT } from '@/components/activity/specialRecords'
import { useActions } from '@/components/ly-ui/actions'
import { canSignUpMembers } from '../offers'
import type { Contact } from '../organizer/useContact'
import { to_club } from '../organizer/toClub'
import { previewImage } from '@/platform/media'

const SIGN_UP_PAGE = '/pages/homePages/signUp'
const HOME_PAGE = '/pages/home/home'
/** It holds a code to scan. */
const GIFT_PICTURE = `${config.staticUrl}other/dingping4.jpg`
const NOT_OPEN_YET = '活动暂未开启报名，请耐心等待'
/** The kinds of payment that the warning about an unpaid order names. */
const PAYMENT_NAMES: Record<number, string> = { [PAYMENT.aa]: 'AA', [PAYMENT.settledLater]: '预付多退少补' }

/** free: a free-play place; team: a captain's team; notRuleDianPing: in place of the partner's gift. */
type SignUpKind = 'plain' | 'free' | 'team' | 'notRuleDianPing'
/** What keeps somebody from signing up: a text to tell him, or a question that may lead on. */
type Obstacle = string | (() => unknown)

interface Entry {
  /** "share": the viewer came by a shared card or code. */
  import_type: string
  contact: Contact
}

/** The way to the sign-up page, for the viewer himself and for others. */
export function useSignUpEntry(activity: Activity, { import_type, contact }: Entry) {
  const page = usePage()
  const offer = useActions()
  const mark = useMarkStore()

  /** None where the platform does not say. */
  const residueFreeNum = computed(
    () => Number(activity.details.freePlayCount) - Number(activity.details.freePlayApplyCount) || 0,
  )

  const sigupButtonText = computed(() => {
    const { details, isCanManageAct, showTypeTxt } = activity
    if (!details.isInOpenSignTime) return isCanManageAct ? '暂未开启' : `${details.openSignTimeS ?? ''} 开启报名`
    const { paymentType, isEarlyDiscount, isInEarlyDiscount, activityDate, earlyDay, earlyTime } = details
    const isEarly = isEarlyDiscount && isInEarlyDiscount && paymentType === PAYMENT.prepaid
    if (isCanManageAct || !isEarly || !earlyTime) return `${showTypeTxt}报名`
    const lastDay = dayjs(activityDate).subtract(earlyDay ?? 0, 'day')
    return `早鸟报名（${lastDay.format('MM-DD')} ${earlyTime} 前）`
  })

  /** `isStartAccepted`: he knows that the activity has begun. */
  async function signUp(kind: SignUpKind, isStartAccepted = false): Promise<unknown> {
    trackClick(kind)
    let obstacle = findObstacle(kind, isStartAccepted)
    if (obstacle === NOT_OPEN_YET) {
      // He may have waited here until it opened. The page itself says when it does not load.
      await activity.getactivity()
      if (activity.failure || !page.isTop) return
      obstacle = findObstacle(kind, isStartAccepted)
    }
    if (typeof obstacle === 'string') return void showToast(obstacle)
    if (obstacle) return obstacle()
    // Since the page opened he may have paid, or signed in.
    const unpaid = await page.wait(getWaitPayList({ isFilterReplace: 1 }))
    if (!unpaid) return
    if (listOf(unpaid).length) return warnOfUnpaidOrder(listOf(unpaid))
    if (!isOpenToViewer()) return contact.offerWeChat()
    return page.open(SIGN_UP_PAGE, {
      id: activity.id,
      import_type: 'default',
      isTeamSigup: kind === 'team',
      isFreePlayImport: kind === 'free',
    })
  }

  /** The first one counts: their order is part of what users are told. */
  function findObstacle(kind: SignUpKind, isStartAccepted: boolean): Obstacle | undefined {
    const { details, currUserInfo, matchDo } = activity
    if (kind === 'free') {
      if ((currUserInfo.currUserJoinClubActCount ?? 0) > 0) return offerOtherFreePlay
      if (!(residueFreeNum.value > 0)) return '该活动免费玩名额已满'
    } else if (isSame(details.clubId, CLUB_WITH_GIFT) && kind !== 'notRuleDianPing') {
      return () => offerGift(isStartAccepted)
    }
    if (details.isLiving && details.isSubstitute) return '活动已开始，无法等位报名哦'
    if (details.isLiving && !isStartAccepted) return () => askAboutStart(kind)
    if (!details.isClubMember && !details.isAutoJoin) return askToJoinClub
    const hasAllTeams = Number(matchDo.teamCount) >= Number(matchDo.maxTeamCount)
    if (details.type === KIND.match && kind === 'team' && hasAllTeams) return '当前队伍数已满，无法创建队伍'
    if (!details.isInOpenSignTime) return NOT_OPEN_YET
  }

  async function offerOtherFreePlay() {
    const content = '您之前参加过当前俱乐部的活动，不可以报名该俱乐部的免费玩。去看看其他俱乐部的免费玩活动吧！'
    const isWanted = await page.ask(content, { title: '温馨提示', yes: '更多免费玩' })
    if (isWanted) void page.replace(HOME_PAGE, { isFilterFreePlay: 1 })
  }

  const offerGift = (isStartAccepted: boolean) =>
    offer([
      { label: '赠送神秘运动礼包', run: () => previewImage([GIFT_PICTURE]) },
      { label: '活动报名', run: () => signUp('notRuleDianPing', isStartAccepted) },
    ])

  async function askAboutStart(kind: SignUpKind) {
    const isSure = await page.ask('此活动已开始，是否确认报名？')
    // There is no free play once it runs.
    if (isSure) return signUp(kind === 'notRuleDianPing' ? kind : 'plain', true)
  }

  async function askToJoinClub() {
    const content = '该俱乐部活动需要先加入俱乐部才能进行报名'
    if (await page.ask(content, { yes: '去加入' })) to_club(activity, page)
  }

  /** A missing switch means open. */
  function isOpenToViewer() {
    return Boolean(activity.details.isOpenSign ?? 1) || import_type === 'share' || activity.isCanManageAct
  }

  function trackClick(kind: SignUpKind) {
    uma.trackEvent(kind === 'free' ? 'Um_Event_FreePlayClickNum' : 'Um_Event_SignUpClickNum', {
      Um_key_ActName: activity.details.activityTitle ?? '',
      Um_key_Channel: mark.isScanFreeClubenter ? '扫俱乐部码' : '其它',
    })
  }

  async function warnOfUnpaidOrder(orders: UnpaidOrder[]) {
    // This page offers to pay its own, once it has heard of it.
    const isHere = orders.some(({ activityId }) => isSame(activityId, activity.id))
    if (isHere) void activity.getactivity('quiet')
    const name = PAYMENT_NAMES[activity.details.paymentType ?? 0]
    const content = `您当前有未支付${name ? `"${name}"` : ''}订单，请支付后报名！`
    if ((await page.ask(content)) && !isHere) void reLaunch(HOME_PAGE)
  }

  /** Whom the viewer may sign up besides himself. */
  const chooseOthers = () =>
    offer([
      ...(activity.details.isAllowHang ? [{ label: '代好友报名', run: () => to_hang('hang') }] : []),
      ...(canSignUpMembers(activity) ? [{ label: '组织者代成员报名', run: () => to_hang('era') }] : []),
    ])

  /** For friends ("hang"), or as an organiser for members of the club ("era"). */
  async function to_hang(mode: 'hang' | 'era') {
    const { curPayType, sportId } = activity.details
    if (curPayType === FREE_PLAY) return void showToast(mode === 'hang' ? '免费玩用户不可以挂人' : '免费玩用户不代报名')
    const sport = mode === 'era' ? { searchMamberSportId: sportId } : {}
    await page.open(SIGN_UP_PAGE, { id: activity.id, import_type: mode, ...sport })
  }

  return reactive({
    residueFreeNum,
    sigupButtonText,
    toSign: exclusive((kind: SignUpKind = 'plain') => signUp(kind)),
    to_hang: exclusive(to_hang),
    chooseOthers: exclusive(chooseOthers),
  })
}

export type SignUpEntry = ReturnType<typeof useSignUpEntry>
