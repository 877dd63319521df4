import { computed } from 'vue'
import config from '@/common/config'
import { showToast } from '@/common/util'
import { usePageEntry } from '@/host'
import { dial } from '@/platform/call'
import { GRANTED } from '@/platform/permission'
import { useThemeStore } from '@/store/modules/config_color'
import { useUserStore } from '@/store/modules/user'
import { premissionCheck } from './permission'

const QUIET_TIME = 1000

/** What templates reach by these names on every page and component. */
export const templateGlobals = {
  static_url: config.staticUrl,
  config_static: config.config_static,
  /** The URL of a picture as the server names it. */
  comImgUrl: (url: string) => url,
  comActColor: (isOn: unknown) => (isOn ? '#00ebf8' : ''),
  greenColor: (isOn: unknown) => (isOn ? '#00ebf8' : ''),
  green_q_color: (isOn: unknown) => (isOn ? '#d1f6ee' : ''),
  callPhone,
}

/** What pages and components share beside it. */
export function usePageGlobals() {
  const entry = usePageEntry()
  const user = useUserStore()
  const theme = useThemeStore()

  return {
    glb_userinfo: computed(() => user.userinfo),
    config_info: computed(() => theme.config_color),
    q_color: (isOn: unknown) => (isOn ? theme.config_color.backgroundColor : ''),
    /** The route with the `detailID` that the page exposes. */
    getPageUrl: () => `/${entry.route}?id=${entry.page.detailID as string | number}`,
    debounceMethods: useDebounce(),
  }
}

/** Runs the first call of a burst; each later one only extends the quiet second. */
function useDebounce() {
  let timer: ReturnType<typeof setTimeout> | undefined
  return function debounceMethods<Values extends unknown[]>(method: (...values: Values) => unknown, ...values: Values) {
    const isQuiet = timer === undefined
    clearTimeout(timer)
    timer = setTimeout(() => (timer = undefined), QUIET_TIME)
    if (isQuiet) method(...values)
  }
}

export async function callPhone(number?: string | number | null, missing = '暂无手机号码') {
  if (!number) return showToast(missing)
  if ((await premissionCheck('CALL_PHONE')) === GRANTED) dial(String(number))
}
