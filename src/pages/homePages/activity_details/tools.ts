/*
 * Works out the tool panel from the activity's details and the viewer's role, and keeps no state
 * between calls. One array literal sets both the order and the conditions: a tool that does not
 * apply leaves false in its place, and the last step drops those. A tool either carries a handler
 * that the caller passed in or opens a page with values from the details. Grouping and roll call
 * have helpers of their own, as their target or their parameters take more working out.
 */
import { ACTIVITY_STATUS, GROUPING, PROMOTION } from '@/common/enums'
import type { PageHandle } from '@/libs/page'
import type { Activity } from '@/components/activity/activityDetails'
import type { ActivityShare } from '@/components/activity/activityShare'
import type { ActivityNotify } from './aside/useActivityNotify'
import type { ActivityInsurance } from './insurance/useActivityInsurance'
import type { MemberExports } from './members/useMemberExports'

// The tools of the panel below the members, in their order: who is offered each, and what it does.

export interface Tool {
  label: string
  /** Under `static_url`, like the mark on its corner. */
  picture: string
  badge?: string
  /**
   * Handlers such as `share.copy_info` are stored here detached from their object, so they must
   * work without `this`.
   */
  run: () => unknown
}

interface Features {
  page: PageHandle
  activity: Activity
  share: Pick<ActivityShare, 'copy_info'>
  notify: Pick<ActivityNotify, 'toActNotice'>
  exports: MemberExports
  insurance: ActivityInsurance
}

/** For members and managers; others see no panel. */
export function toolsOf({ page, activity, share, notify, exports, insurance }: Features): Tool[] {
  const { id, details, isCanManageAct, isAthletics } = activity
  if (!isCanManageAct && !details.isSign) return []
  const { sportId, isSupportRaffle, isRaffle, actStartTimeTamp } = details
  // An activity that was called off still counts as ahead, but not as held. Its manager can
  // therefore still send a notice, while grouping and promotion disappear.
  const isAhead = isCanManageAct && !details.isOver
  const isHeld = isAhead && details.activityStatus !== ACTIVITY_STATUS.cancelled
  const raffle = { activityId: id, actStartTimeTamp }

  // A condition that fails must yield exactly false, hence Boolean() around numeric flags: a 0
  // would get past the filter at the end.
  const tools: (Tool | false)[] = [
    { label: '复制报名', picture: 'active_detail/opration-btn1.png', run: share.copy_info },
    isCanManageAct &&
      (isAthletics
        ? { label: '导出Excel', picture: 'active_detail/opration-btn7.png', run: exports.exportMemberExcel }
        : { label: '导出实名', picture: 'active_detail/opration-btn2.png', run: exports.exportRealNameInfo }),
    insurance.showBuyInsuranceBtn && {
      label: '运动保险',
      picture: 'active_detail/opration-btn3.png',
      run: insurance.buyInsurance,
    },
    isCanManageAct && {
      label: '现场点名',
      picture: 'active_detail/opration-btn4.png',
      // Reads the details at the tap, whereas `raffle` and `sportId` keep the values they had when
      // the list was built.
      run: () => callName(activity, page),
    },
    insurance.insureList.length > 0 && {
      label: '查看保单',
      picture: 'active_detail/opration-btn5.png',
      run: insurance.seePolicy,
    },
    isHeld &&
      !isAthletics && {
        ...groupingOf(activity, page),
        picture: 'active_detail/opration-btn6.png',
      },
    isAhead && {
      label: '活动通知',
      picture: 'activiityPages/notice.png',
      badge: 'orders/new_logo.png',
      run: notify.toActNotice,
    },
    Boolean(isSupportRaffle) &&
      isCanManageAct &&
      !isRaffle && {
        label: '抽奖',
        picture: 'active_detail/opration-raffle.png',
        // This tool and the next exclude each other through isRaffle: before the draw a manager
        // can hold it, afterwards there are winners to see.
        run: () => page.open('/pages/activityPages/activity_raffle', raffle),
      },
    Boolean(isSupportRaffle && isRaffle) &&
      (isCanManageAct || Boolean(details.isAllowRaffleList)) && {
        label: '中奖名单',
        picture: 'active_detail/opration-raffle-list.png',
        // Managers see the winners in any case, members only with isAllowRaffleList. Neither
        // isOver nor a cancellation hides the list.
        run: () => page.open('/pages/activityPages/winning_list', raffle),
      },
    isHeld &&
      Boolean(details.isOpenSign ?? 1) && {
        label: '推广活动',
        picture: 'putInAdPages/hot.png',
        badge: 'putInAdPages/act-discount.png',
        // A missing isOpenSign is read as 1, so promotion is hidden by an explicit 0 and not by a
        // gap in the details.
        run: () => page.open('/pages/putInAdPages/choose_time', { id, sportId, type: PROMOTION.activity }),
      },
  ]
  return tools.filter((tool) => tool !== false)
}

/**
 * Existing groups are checked first, so a cat-and-mouse activity that has them leads to their
 * management and not to the creation of new ones.
 */
function groupingOf({ id, details, isCatAndMouse }: Activity, page: PageHandle): Pick<Tool, 'label' | 'run'> {
  if (details.activityType === GROUPING.groups) {
    return { label: '分组管理', run: () => page.open('/pages/activityPages/group_manage', { activityId: id }) }
  }
  // Both creation pages take the activity as `id`, the management page above takes it as
  // `activityId`.
  const keys = { id, costMemberNum: details.costMemberNum }
  if (isCatAndMouse) {
    return { label: '猫鼠分组', run: () => page.open('/pages/homePages/create_cat_moust_group', keys) }
  }
  return { label: '创建分组', run: () => page.open('/pages/homePages/create-group', keys) }
}

function callName({ id, details }: Activity, page: PageHandle) {
  const { isShowRealName, isRealName, activityTitle = '', isOver } = details
  return page.open('/pages/homePages/callName', {
    id,
    isShowRealName: Number(isShowRealName),
    isRealName: Number(isRealName),
    activityTitle,
    isOver: Number(isOver),
  })
}
