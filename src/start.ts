/*
 * Starts the app: it sets up Vue with its store, global helpers and error handlers, starts the
 * page stack, mounts, and then runs the launch sequence. The stack has to start before the launch,
 * because the start it reports decides the scene unless the simulated phone sets one.
 */
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { homeRoute } from './homeRoute'
import { MAIN_SCENE, launch } from './launch'
import { formatDate, formatPrice } from '@/common/filters'
import pattern from '@/common/pattern'
import sfx from '@/common/sfx'
import { uma } from '@/common/services'
import { startStack } from '@/host'
import { templateGlobals } from '@/libs/templateGlobals'
import tool from '@/libs/tool'
import { exitApp } from '@/platform/exit'
import { simulatedPhone } from '@/platform/simulatedPhone'
import { setStatusBarText } from '@/platform/statusBar'
import { preventFieldZoom } from '@/platform/system'
import './style.css'

const WINDOW = {
  navigationBarTextStyle: 'black',
  navigationBarTitleText: '朗跃',
  navigationBarBackgroundColor: '#F8F8F8',
  backgroundColor: '#F8F8F8',
} as const

export async function startApp() {
  preventFieldZoom()
  const app = createApp(App)
  app.use(createPinia())
  const services = { $uma: uma, $sfx: sfx, $tool: tool, $pattern: pattern }
  // Where names coincide, the later object wins.
  Object.assign(app.config.globalProperties, templateGlobals, services, { formatDate, formatPrice })
  app.config.errorHandler = (error) => console.error(error)
  addEventListener('unhandledrejection', logRejection)
  // Error events of pictures do not bubble, so the window gets them only in the capture phase.
  addEventListener('error', clearPicture, true)

  const { start } = startStack({
    entry: homeRoute.path,
    // The home page has its own import, so the start need not wait for the table of the other
    // pages.
    async findPage(path) {
      if (path === homeRoute.path) return { route: homeRoute, load: () => import('./pages/home/home.vue') }
      return (await import('./pageFiles')).findPage(path)
    },
    window: WINDOW,
    setStatusBarText,
    exitApp,
  })
  app.mount('#app')
  // The entry page is built while the launch sequence still runs.
  await launch(simulatedPhone().scene ?? (start === 'plain' ? MAIN_SCENE : 0))
}

/** A picture that cannot be loaded counts as none, see style.css. */
function clearPicture({ target }: Event) {
  // Script errors reach this listener as well, but their target is no picture.
  if (target instanceof HTMLImageElement) target.removeAttribute('src')
}

/** A request without a reply rejects, and most callers have nothing to do then. */
function logRejection(event: PromiseRejectionEvent) {
  // Keeps the browser from logging the rejection as an error of its own; the warning below takes
  // its place.
  event.preventDefault()
  console.warn('[unhandled]', event.reason)
}
