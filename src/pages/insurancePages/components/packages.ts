export const ONCE = 1
export const MONTHLY = 2

const COVER = '・最低含10万意外身故、伤残保障'

/** What the partner offers to insure the organisers of a club. */
export const PACKAGES = [
  { id: ONCE, name: '单次主理人险', price: '20', unit: '次', lines: ['・保障当天举办的1场活动', COVER] },
  {
    id: MONTHLY,
    name: '月度主理人险',
    price: '328',
    unit: '月',
    lines: ['・保障单月举办的全部活动', COVER],
    dayPrice: '10.9',
  },
]
