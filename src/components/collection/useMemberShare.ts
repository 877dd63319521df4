import { nextTick, shallowRef } from 'vue'
import { sharePageOrTell } from '@/common/share'
import { exclusive } from '@/libs/exclusive'

/** Shares a page that names members. Meanwhile it shows no phone numbers: the chat may take a picture of it. */
export function useMemberShare() {
  const isSharing = shallowRef(false)

  const share = exclusive(async () => {
    isSharing.value = true
    await nextTick()
    await sharePageOrTell()
    isSharing.value = false
  })

  return { isSharing, share }
}
