import { markRaw, onScopeDispose } from 'vue'
import { usePageEntry } from '@/host'

/**
 * A popup as a function: it asks, and answers like the `open` that the popup exposes. The page draws the popup once it
 * is asked for.
 */
export function useSheet<Open extends (...values: never[]) => unknown>(popup: new () => { open: Open }): Open {
  const { sheets } = usePageEntry()
  const id = Symbol('sheet')
  let drawn: Promise<{ open: Open }> | undefined

  const draw = () =>
    new Promise<{ open: Open }>((resolve) => {
      const keep = (sheet: unknown) => sheet && resolve(sheet as { open: Open })
      sheets.set(id, markRaw({ popup, keep }))
    })

  onScopeDispose(() => sheets.delete(id))
  return (async (...values: Parameters<Open>) => (await (drawn ??= draw())).open(...values)) as unknown as Open
}
