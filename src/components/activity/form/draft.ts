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
  }
}

/** A half-filled form that waits on this phone. */
export function useDraft<Form extends object>(key: `pubActivityInfo${number}` | 'release_match_info') {
  const user = useUserStore()

  return {
    /** Nobody else finds it. */
    read(): Partial<Form> | undefined {
      const { userId, ...draft } = getStorage(key) ?? {}
      return userId && isSame(userId, user.userinfo.userId) ? draft : undefined
    },
    store: (form: Partial<Form>) => setStorage(key, { ...form, userId: user.userinfo.userId }),
    remove: () => removeStorage(key),
  }
}
