import { onHide, onShow, onUnload } from '@/host'
import { keepScreenOn } from '@/platform/screen'

/** The phone's screen stays on while the user looks at the page. */
export function useScreenOn() {
  let lock: ReturnType<typeof keepScreenOn> | undefined

  /** One that has not come yet goes as soon as it does. */
  function release() {
    void lock?.then((held) => held?.release())
    lock = undefined
  }

  onShow(() => {
    release()
    lock = keepScreenOn()
  })
  onHide(release)
  onUnload(release)
}
