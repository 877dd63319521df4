/** Hands a number to the phone's own dialler. */
export function dial(number: string) {
  location.href = `tel:${encodeURIComponent(number)}`
}
