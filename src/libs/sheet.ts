import { markRaw, onScopeDispose } from 'vue'
import { usePageEntry } from '@/host'

interface Sheet<Values extends unknown[], Answer> {
  open: (...values: Values) => Answer
}

/**
 * A popup as a function: it asks, and answers like the `open` that the popup exposes. The page draws the popup once it
 * is asked for. `props`: what the popup is about, for as long as it lives.
 */
export function useSheet<Props extends object, Values extends unknown[], Answer>(
  popup: new () => Sheet<Values, Answer> & { $props: Props },
  ...[props]: object extends Props ? [] : [props: Props]
) {
  const { sheets } = usePageEntry()
  const id = Symbol('sheet')
  let drawn: Promise<Sheet<Values, Answer>> | undefined

  const draw = () =>
    new Promise<Sheet<Values, Answer>>((resolve) => {
      const keep = (sheet: unknown) => sheet && resolve(sheet as Sheet<Values, Answer>)
      sheets.set(id, markRaw({ popup, props, keep }))
    })

  onScopeDispose(() => sheets.delete(id))
  return async (...values: Values) => (await (drawn ??= draw())).open(...values)
}
