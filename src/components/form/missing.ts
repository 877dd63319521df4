import { nextTick } from 'vue'
import { showToast } from '@/common/util'

/** Nothing is picked, chosen or typed in it. */
function isEmpty(row: Element) {
  const choices = [...row.querySelectorAll('[role=radio], [role=checkbox]')]
  return (
    row.querySelector('.missing') !== null ||
    (choices.length > 0 && !choices.some((choice) => choice.matches('[aria-checked=true]'))) ||
    [...row.querySelectorAll<HTMLInputElement>('input, textarea')].some(({ value }) => !value)
  )
}

/** Whether somebody still has to fill it in: a row with a star or of the class `needed`, or the place of a picture. */
const isMissing = (row: Element) =>
  row.matches('.ly-picture-place')
    ? !row.querySelector('img')
    : (row.matches('.needed') || row.querySelector('.ly-row-star, .required') !== null) && isEmpty(row)

/** Marks for a moment what is missing in a long form, and brings the first of it into sight. */
export const showMissing = (form: Element) =>
  // The step of the form that it stands in may have to appear first.
  void nextTick(() => {
    const rows = [...form.querySelectorAll<HTMLElement>('.ly-row, .ly-picture-place')].filter(
      (row) => row.offsetParent && isMissing(row),
    )
    rows[0]?.scrollIntoView({ behavior: 'smooth', block: 'center' })
    for (const row of rows) {
      row.classList.add('ly-missing')
      row.addEventListener('animationend', () => row.classList.remove('ly-missing'), { once: true })
    }
  })

/** Says what is wrong with a long form, and shows where something is missing. */
export function tellFault(form: Element, fault: string) {
  showMissing(form)
  void showToast(fault)
}
