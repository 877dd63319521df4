import { onScopeDispose, ref } from 'vue'
import { createCheckOrder, getFreeNum, getLastCheckRecord, getUseFree, startCheck } from '@/api/health'
import { getOrderStatus } from '@/api/tickets'
import { events } from '@/common/events'
import type { PayWay } from '@/common/pay'
import { type Id, isSame, valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { type OrderKind, useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { useSignedIn } from '@/libs/signIn'
import { chooseVideo } from '@/platform/media'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { LONGEST, videoFault } from './faceVideo'

declare module '@/platform/storage' {
  interface Stored {
    /** The heart check whose video went out, until it is known what came of it. */
    sentHeartCheck: Id
  }
}

export const CHECK_PRICE = 0.5
const HEART = { type: 1 } as const

/** Why a video has to be taken again. */
const RETAKES = {
  length: { title: '提示', text: '上传视频请控制在30-60s之间' },
  unfinished: { title: '重新检测', text: '您上次检测未完成，请重新检测' },
  noFace: { title: '提示', text: '视频中未检测出清晰的人脸，请重新上传' },
}

type CheckOrder = NonNullable<Awaited<ReturnType<typeof createCheckOrder>>>

/** The check that was ordered and still waits for its video: 0 for none, null when that is not known. */
async function getPendingId() {
  const last = await getLastCheckRecord()
  return last && (last.id ?? 0)
}

const checkOrder: OrderKind = {
  name: 'heartCheck',
  codes: { weChat: 0, wallet: 3 },
  getStatus: getOrderStatus,
  isUnique: true,
  ownedText: RETAKES.unfinished.text,
  async traces() {
    const id = await getPendingId()
    return id === null ? null : id ? [id] : []
  },
}

/** A heart check from the video to its report. Whoever has paid for one takes it again until it is measured. */
export function useHeartCheck() {
  const page = usePage()
  const signedIn = useSignedIn()
  const { checkout } = useCheckout(checkOrder)

  const isGuideOpen = ref(false)
  const isVideoReady = ref(false)
  const isPaying = ref(false)
  const payWay = ref<PayWay>('weChat')
  let videoFilePath = ''

  const offer = useRecord(async () => {
    const [freeNum, useFree, bizId] = await Promise.all([getFreeNum(HEART), getUseFree(HEART), getPendingId()])
    if (freeNum === null || useFree === null || bizId === null) return null
    return { freeNum: valueFrom(freeNum) ?? 0, useFree, bizId }
  })

  /** How things stand before his next step. None is left once the video whose reply got lost turns out to be measured. */
  async function findNext() {
    const sentId = getStorage('sentHeartCheck')
    if (sentId) await offer.reload()
    const now = await offer.need()
    if (!now || !sentId || isSame(now.bizId, sentId)) return now
    await finish(sentId, 'measured')
    return undefined
  }

  const startOperation = exclusive(async () => {
    const now = (await signedIn()) && (await findNext())
    if (!now) return
    if (now.bizId) await askForVideo('unfinished')
    else isGuideOpen.value = true
  })

  async function askForVideo(reason: keyof typeof RETAKES) {
    const { title, text } = RETAKES[reason]
    if (await page.ask(text, { title, yes: '重新录制', no: '' })) await takeVideo()
  }

  async function takeVideo() {
    const video = await chooseVideo({ isFront: true, longest: LONGEST }).catch(() => null)
    if (video === null) return void showToast('无法读取该视频，请重新上传')
    if (!video) return
    forgetVideo()
    videoFilePath = video.path
    const fault = videoFault(video)
    if (fault === 'length') return askForVideo('length')
    if (fault) return void showToast('视频质量过低，请重新上传')
    isVideoReady.value = true
  }

  /** Its local copy is large. */
  const forgetVideo = () => URL.revokeObjectURL(videoFilePath)
  onScopeDispose(forgetVideo)

  const startEvent = exclusive(async () => {
    const now = await findNext()
    if (!now) return
    if (now.bizId) await uploadVideo(now.bizId)
    else if (now.useFree) await takeFreeCheck()
    else isPaying.value = true
  })

  const orderFreeCheck = useChange({
    send: () => createCheckOrder({ ...HEART, amount: 0, payType: 0 }),
    isDone: async () => {
      const bizId = await getPendingId()
      return bizId === null ? null : bizId !== 0
    },
  })

  async function takeFreeCheck() {
    const order = await orderFreeCheck()
    if (order) await measureOrdered(order === true ? undefined : order)
    else void offer.reload()
  }

  const handlePay = exclusive(async () => {
    const { outcome, order } = await checkout({
      subject: '',
      way: payWay.value,
      createOrder: (payType) => createCheckOrder({ ...HEART, amount: CHECK_PRICE, payType }),
    })
    // A check that waits already needs no other one.
    if (outcome === 'over' || outcome === 'paid') isPaying.value = false
    if (outcome !== 'paid') return void offer.reload()
    void showToast('支付成功')
    await measureOrdered(order)
  })

  /** Only an order that is settled at once names its check. */
  async function measureOrdered(order?: CheckOrder) {
    if (order && 'id' in order) return uploadVideo(order.id)
    await offer.reload()
    const bizId = (await offer.need())?.bizId
    if (bizId) await uploadVideo(bizId)
  }

  async function uploadVideo(id: Id) {
    setStorage('sentHeartCheck', id)
    const outcome = await page.wait(() => measure(id), '检测中，请等待')
    // Without a reply the video stays for another try.
    if (outcome) await finish(id, outcome)
    else void offer.reload()
  }

  async function finish(id: Id, outcome: 'measured' | 'refused' | 'noFace') {
    removeStorage('sentHeartCheck')
    if (outcome === 'measured') events.emit('ai_health_history-updateList')
    void offer.reload()
    isVideoReady.value = false
    if (outcome === 'noFace') return askForVideo('noFace')
    isGuideOpen.value = false
    // A message may have opened a page over this one meanwhile.
    if (outcome === 'refused' || !(await page.whenSeen())) return
    void showToast('检测成功！正在跳转页面')
    void page.open('/pages/healthyPages/ai_health_result', { id })
  }

  async function measure(id: Id) {
    try {
      return await startCheck({ id, filePath: videoFilePath })
    } catch (error) {
      // The server may have measured it all the same: then it no longer waits.
      const bizId = await getPendingId()
      if (bizId !== null && !isSame(bizId, id)) return 'measured'
      throw error
    }
  }

  return {
    offer,
    isGuideOpen,
    isVideoReady,
    isPaying,
    payWay,
    startOperation,
    startRecord: exclusive(takeVideo),
    startEvent,
    handlePay,
  }
}
