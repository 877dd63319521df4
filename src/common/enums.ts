export interface CodeEntry<Value = number> {
  name: string
  value: Value
}

export const SEXEUMS: CodeEntry[] = [
  { name: '男', value: 1 },
  { name: '女', value: 0 },
]

export const ORGANIZATIONEUMS: CodeEntry[] = [
  { name: '俱乐部', value: 0 },
  { name: '个人', value: 1 },
]

export const CLOTHING_SIZE_EUMS: CodeEntry<string>[] = ['S', 'M', 'L', 'XL', '2XL', '3XL'].map((size) => ({
  name: size,
  value: size,
}))

export const DISCOUNT_METHODS: CodeEntry[] = [
  { name: '折扣优惠', value: 0 },
  { name: '金额优惠', value: 1 },
]

export const YEARLY_EUMS: CodeEntry[] = [
  { name: '本年度', value: 1 },
  { name: '上年度', value: 2 },
]

/** The pay type of a wallet flow line. */
export const PAY_EUMS: CodeEntry[] = [
  { name: '微信', value: 0 },
  { name: '会员卡', value: 1 },
  { name: '钱包', value: 3 },
  { name: '支付宝', value: 4 },
  { name: '钱包', value: 6 },
]

// Codes in the record of an activity.

/** Its `type`. */
export const KIND = { activity: 0, match: 1, training: 3 }

/** Its `organizeType`. */
export const ORGANIZER = { club: 0, person: 1 }

/** Its `paymentType`. settledLater: paid in part at sign-up, the rest after the activity. */
export const PAYMENT = { offline: 0, aa: 1, prepaid: 2, settledLater: 3 }

/** The `matchType` of its match. rotation: everybody plays with everybody in a group. */
export const MATCH_TYPE = { rotation: 1, teams: 2 }

/** The `matchStatus`. */
export const MATCH_STATUS = { ungrouped: 0, grouped: 1, running: 2, finished: 3 }

/** The sports with organiser insurance. */
export const CLUB_INSURE_SPORT_EUMS: CodeEntry[] = [
  { name: '羽毛球', value: 1 },
  { name: '飞盘', value: 3 },
  { name: '橄榄球', value: 7 },
  { name: '篮球', value: 2 },
  { name: '足球', value: 13 },
]

/** The text of a value, which may be a number or its text; undefined when the list does not hold it. */
export function valueToText<Entry extends object>(
  list: readonly Entry[],
  value: unknown,
  valueKey = 'value' as keyof Entry,
  textKey = 'name' as keyof Entry,
) {
  return list.find((entry) => String(entry[valueKey]) === String(value))?.[textKey] as string | undefined
}
