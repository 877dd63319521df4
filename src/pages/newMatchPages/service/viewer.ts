import { isSame } from '@/common/request'
import { useUserStore } from '@/store/modules/user'

/** The signed-in user, as matches know him. */
export function viewerId() {
  const { id, userId } = useUserStore().userinfo
  return id || userId
}

export const isViewer = (id: Parameters<typeof isSame>[0]) => isSame(id, viewerId())
