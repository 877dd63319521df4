interface Row {
  name: string
  pro: string
  basic: string
  /** The address of the web console stands below the name. */
  hasConsole?: boolean
  notes?: string[]
}

/** What the pro edition has beside the basic one. */
export const COMPARISONS: { subject: string; rows: Row[] }[] = [
  {
    subject: '功能',
    rows: [
      { name: '活动的设置、发布、管理', pro: '专业进阶', basic: '基础功能' },
      { name: '俱乐部个性化设置和管理', pro: '专业进阶', basic: '基础功能' },
      { name: '俱乐部成员运营、管理、数据', pro: '专业进阶', basic: '基础功能' },
      { name: '支持各类数据导出', pro: '专属', basic: '-' },
      { name: '优惠券、积分等专业营销工具', pro: '专属', basic: '-' },
      { name: '活动曝光转化等专业数据分析', pro: '专业进阶', basic: '基础功能' },
      { name: '商家管理后台，更多管理功能', pro: '专业进阶', basic: '基础功能', hasConsole: true },
    ],
  },
  {
    subject: '权益',
    rows: [
      { name: '专业版尊享身份标识', pro: '专属', basic: '-' },
      { name: '朗跃超多品牌活动优先享', pro: '优先享', basic: '可参与' },
      {
        name: '朗跃商城9折折扣卡',
        pro: '每月20张',
        basic: '-',
        notes: ['发放至您的【俱乐部卡包】', '可发放给俱乐部成员'],
      },
    ],
  },
]
