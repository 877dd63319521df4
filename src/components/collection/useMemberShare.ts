import { nextTick, shallowRef } from 'vue'
import { sharePage } from '@/common/share'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'

/** Shares a page that names members. Meanwhile it shows no phone numbers: the chat may take a picture of it. */
export function useMemberShare() {
  const isSharing = shallowRef(false)

  const share = exclusive(async () => {
    isSharing.value = true
    await nextTick()
    try {
      await sharePage()
    } catch {
      void showToast('分享失败')
    } finally {
      isSharing.value = false
    }
  })

  return { isSharing, share }
}
