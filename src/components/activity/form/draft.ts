import { type Id, isSame } from '@/common/request'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { useUserStore } from '@/store/modules/user'

type StoredDraft = object & { userId?: Id }

declare module '@/platform/storage' {
  interface Stored {
    /** By what is published. */
    [draft: `pubActivityInfo${number}`]: StoredDraft
    /** Of a public competition. */
    release_match_info: StoredDraft
    /** Of a match that stands on its own. */
    'newMatch:launch:eightTurnForm': StoredDraft
  }
}

type DraftKey = `pubActivityInfo${number}` | 'release_match_info' | 'newMatch:launch:eightTurnForm'

export const NO_ROOM = '手机存储空间不足，草稿未能保存'

/** A half-filled form that waits on this phone. */
export function useDraft<Form extends object>(key: DraftKey) {
  const user = useUserStore()

  return {
    /** Nobody else finds it; what a visitor left is there for who signs in. */
    read(): Partial<Form> | undefined {
      const stored = getStorage(key)
      if (!stored) return undefined
      const { userId, ...draft } = stored
      return userId === undefined || isSame(userId, user.userinfo.userId) ? draft : undefined
    },
    /** Answers whether the phone has room for it. */
    store: (form: Partial<Form>) => setStorage(key, { ...form, userId: user.userinfo.userId }),
    remove: () => removeStorage(key),
  }
}
