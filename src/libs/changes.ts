import { type AppEvents, events } from '@/common/events'
import { onShow, usePageEntry } from '@/host'

/**
 * "This record has changed": every page below that listens reloads once, when the user sees it again, however he comes
 * back and however often the record changed. The page on top hears at once. Told by `events.emit`.
 */
export function onChanged<Name extends keyof AppEvents>(name: Name, reload: (payload: AppEvents[Name]) => unknown) {
  const entry = usePageEntry()
  let news: { payload: AppEvents[Name] } | undefined

  events.on(name, (payload) => {
    if (entry.state.isShown) reload(payload)
    else news = { payload }
  })
  onShow(() => {
    if (!news) return
    const { payload } = news
    news = undefined
    reload(payload)
  })
}
