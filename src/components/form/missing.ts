/** Whether somebody still has to fill it in: a row with a star, or the place of a picture. */
const isMissing = (row: Element) =>
  row.matches('.ly-picture-place')
    ? !row.querySelector('img')
    : row.querySelector('.ly-row-star, .required') !== null &&
      (row.querySelector('.missing') !== null ||
        [...row.querySelectorAll<HTMLInputElement>('input, textarea')].some(({ value }) => !value))

/** Brings the first thing that is missing in a long form into sight, and marks it for a moment. */
export function showMissing(form: Element) {
  const row = [...form.querySelectorAll('.ly-row, .ly-picture-place')].find(isMissing)
  if (!row) return
  row.scrollIntoView({ behavior: 'smooth', block: 'center' })
  row.classList.add('ly-missing')
  row.addEventListener('animationend', () => row.classList.remove('ly-missing'), { once: true })
}
