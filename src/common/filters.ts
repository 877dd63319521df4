import dayjs from 'dayjs'

/** "" when there is no date to show. */
export function formatDate(value?: string | number | Date | null, pattern = 'YYYY-MM-DD HH:mm:ss') {
  const date = dayjs(value || null)
  return date.isValid() ? date.format(pattern) : ''
}

/** Two decimals. Takes numbers only: a text is an input that nobody has read yet, and gives "0.00". */
export function formatPrice(value?: unknown) {
  return Number.isFinite(value) ? (value as number).toFixed(2) : '0.00'
}
