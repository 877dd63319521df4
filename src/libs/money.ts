import Big from 'big.js'

/** Yuan. A missing amount, and a text that is no number, count as 0. */
export type Amount = number | string | null | undefined

/** Exact arithmetic on amounts. Round nothing on the way: `text` rounds, where an amount is shown or sent. */
export const money = {
  add: (...amounts: Amount[]) => sum(amounts).toNumber(),

  subtract: (amount: Amount, ...others: Amount[]) => exact(amount).minus(sum(others)).toNumber(),

  multiply: (...factors: Amount[]) =>
    factors.reduce<Big>((product, factor) => product.times(exact(factor)), new Big(1)).toNumber(),

  /** 0 where there is nobody to share with. */
  divide: (amount: Amount, by: Amount) => (exact(by).eq(0) ? 0 : exact(amount).div(exact(by)).toNumber()),

  /** -1, 0 or 1: whether the first amount is less than, equal to or more than the second. */
  compare: (amount: Amount, other: Amount) => exact(amount).cmp(exact(other)),

  /** To whole cents, half up. */
  round,

  /** With two decimals, rounded half up: "19.90". */
  text: (amount: Amount) => round(amount).toFixed(2),

  /** Without needless zeros: "19.9". */
  plain: (amount: Amount) => exact(amount).toFixed(),
}

/** Told to who would buy something whose price has not come: it is not free. */
export const NO_PRICE = '暂时无法获取价格，请稍后再试'

/** A number as people type or paste it, in plain characters and without what stands before it. */
export const plainNumber = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/。/g, '.')
    .replace(/[\s,]/g, '')
    .replace(/^[^\d.-]+/, '')

/** The amount at the beginning of a typed text, "" where there is none or it breaks off: "￥１,234。5元" gives 1234.5. */
export function typedAmount(text: string): number | '' {
  const found = /^-?(\d+|\d*\.\d+)(?![\d.])/.exec(plainNumber(text))
  return found ? Number(found[0]) : ''
}

function exact(amount: Amount) {
  const value = Number(amount)
  return new Big(Number.isFinite(value) ? value : 0)
}

function round(amount: Amount) {
  // Without the sign that a small negative amount leaves on its 0.
  return exact(amount).round(2, Big.roundHalfUp).toNumber() || 0
}

function sum(amounts: Amount[]) {
  return amounts.reduce<Big>((total, amount) => total.plus(exact(amount)), new Big(0))
}
