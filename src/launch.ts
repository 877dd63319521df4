import { getToken } from '@/common/auth'
import { events } from '@/common/events'
import { globalData, SINGLE_PAGE_SCENE } from '@/common/globalData'
import { isLaunched, isResolve } from '@/common/launched'
import { log } from '@/common/log'
import { login } from '@/common/request'
import { navigateTo, showToast } from '@/common/util'
import { createPushChannel, getPushClientId, listPushChannels, onPushMessage } from '@/platform/push'
import { onStoredElsewhere } from '@/platform/storage'
import { useClubStore } from '@/store/modules/club'
import { useUserStore } from '@/store/modules/user'

/** An ordinary start, which takes somebody who runs a club to its page. */
export const MAIN_SCENE = 1001

export async function launch(scene: number | string) {
  const club = useClubStore()
  globalData.scene = Number(scene)
  events.on('sessionEnded', () => {
    useUserStore().endSession()
    // Later the pages say so themselves.
    if (!isLaunched()) void showToast('登录已失效，请重新登录')
  })
  onStoredElsewhere('TOKEN', () => void useUserStore().followOtherTab())
  const isRedirecting = globalData.scene === MAIN_SCENE && getToken() !== ''
  // Everybody else sees the page at once, however long the server takes.
  const redirecting = isRedirecting ? club.redirectClubPage() : club.setRedirectClubPageState()
  openMessages(redirecting)
  document.addEventListener('visibilitychange', () => document.hidden && log.info('app left the front'))
  if (globalData.scene !== SINGLE_PAGE_SCENE) {
    await login()
    await useUserStore().loadInTime()
  }
  isResolve()
  await redirecting
  setUpPush()
}

/** The activity of a tapped message opens; one that started the app waits until the first page stands. */
function openMessages(isReady: Promise<void>) {
  onPushMessage(async ({ type, payload }) => {
    if (type === 'receive') return log.info('push message received', payload)
    if (!payload?.activityId) return log.warn('push message without an activity', payload)
    await isReady
    void navigateTo('/pages/homePages/activity_details', { id: payload.activityId })
  })
}

function setUpPush() {
  void keepPushClientId()
  void createPushChannel({
    id: '10001',
    description: '本地浮动通知',
    importance: 4,
    lights: true,
    vibration: true,
    visibility: 1,
  })
  void listPushChannels().then((channels) => log.info('push channels', channels))
}

async function keepPushClientId() {
  const user = useUserStore()
  try {
    const id = await getPushClientId()
    if (id !== user.userDeviceId) await user.saveUserDeviceId(id)
  } catch (error) {
    log.info('no push client id', error)
  }
}
