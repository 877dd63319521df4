import { isSame } from '@/common/request'
import { getStorage } from '@/platform/storage'

/** The signed-in user, as matches know him. */
export function viewerId() {
  const { id, userId } = getStorage('userInfo') || {}
  return id || userId
}

export const isViewer = (id: Parameters<typeof isSame>[0]) => isSame(id, viewerId())
