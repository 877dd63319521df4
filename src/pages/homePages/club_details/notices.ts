import dayjs from 'dayjs'
import type { ClubInsureNotice, ClubRiskControl } from '@/api/club'

declare module '@/platform/storage' {
  interface Stored {
    /** What stood on the page of a club that the user runs. */
    [notices: `clubNotices-${string}`]: { insurance?: ClubInsureNotice; risks?: ClubRiskControl[] }
  }
}

interface Risk {
  /** Of the row on the page. */
  row: string
  title: string
  text: (endDate?: string) => string
  /** The way to mend it; others are only taken note of. */
  hasCollection?: true
}

const PUBLISHING = `可能原因：1.发布纯引流、虚假、刷屏等违规活动；2.在非指定板块发布活动，例如在首页活动区发布培训、在羽毛球活动区频繁发布非羽毛球活动。

解决办法：基于可能原因积极解决问题，并于禁用恢复后不再违规操作。如有问题可联系客服，感谢您的理解和支持。`

/** What the platform keeps from a club, by its `type`. */
export const RISKS: Record<number, Risk> = {
  1: {
    row: '已触发免费玩风控规则，暂时禁用免费玩',
    title: '平台管控通知',
    text: (endDate = '') => `您的俱乐部已触发免费玩风控规则，为避免影响用户体验、将暂时禁止开启免费玩，敬请谅解。

管控至：${endDate}

可能原因：1.发布虚假免费玩、强退免费玩用户等违规活动；2.其他免费玩相关违规行为。

解决办法：基于可能原因积极解决问题，并于禁用恢复后不再违规操作。如有问题可联系客服，感谢您的理解和支持。`,
  },
  2: {
    row: '连续3场AA活动没有收款，活动将不展示在首页',
    title: 'AA制活动处理提示',
    text: () => `根据相关法律法规要求，朗跃平台需确保组织者所发布活动的合法性和合规性、维护网络交易秩序、防范和打击非法集资及诈骗等违法活动，同时朗跃平台有责任确保活动的真实性、保护报名用户的知情权和资金安全，因此要求AA制活动的组织者需通过朗跃平台向报名用户发起收款，记录活动相关的费用明细。

您有连续3场AA制活动没有向报名用户收款，疑似线下交易或虚假活动，您的AA活动将不展示在首页。

请您先在「俱乐部-活动记录」为未收款的AA制活动发起收款，或发布1场预付活动且报名率>10%。完成次日将为您解封。`,
    hasCollection: true,
  },
  3: {
    row: '已触发风控规则，首页暂不展示您俱乐部的活动',
    title: '平台活动管控提示',
    text: () => `主理人您好，您俱乐部已触发平台活动风控规则，为避免影响用户体验、首页将暂时不展示您的活动，敬请谅解。

可能原因：
1.连续3场已结束的活动用户报名率低于设置人数的10%，疑似发布较多空活动、极少用户报名，活动将不展示在首页；
2.俱乐部人数不满20人，发布了超过5个未开始活动，为避免刷屏，超出的活动将不展示在首页。

解决办法：
发布新活动，用户报名率达到10%，等活动结束次日将为您解封。`,
  },
  4: {
    row: '已触发风控，管控期内将不展示您俱乐部的活动',
    title: '平台管控通知',
    text: (endDate = '') =>
      `主理人您好，您俱乐部已触发平台活动风控规则，为避免影响用户体验、首页将暂时不展示您的活动，敬请谅解。

管控至：${endDate}

${PUBLISHING}`,
  },
  5: {
    row: '已触发风控规则，暂时禁止发布活动',
    title: '平台管控通知',
    text: (
      endDate = '',
    ) => `主理人您好，您俱乐部已触发平台活动风控规则，为避免影响用户体验、将暂时禁止发布活动，敬请谅解。

管控至：${endDate}

${PUBLISHING}`,
  },
}

/** How many days ahead the organisers' insurance asks by itself, by how often that was closed. */
const DAYS_AHEAD = [30, 5]
const YEARLY = 3
const MONTHLY = 2

/** Whether the dialog of a notice opens without a tap. */
export function opensByItself({ insureType, openNotice = 0, expirationDate }: ClubInsureNotice) {
  if (openNotice === 2) return false
  if (insureType === MONTHLY) return true
  const days = DAYS_AHEAD[openNotice]
  return insureType === YEARLY && days !== undefined && dayjs().add(days, 'day').isAfter(expirationDate)
}
