/*
 * Asks for the latest release note and shows it unless its id is the one stored on this phone.
 * Without a reply both refs stay as they were.
 */
import { ref, shallowRef } from 'vue'
import { type VersionLog, versionPop } from '@/api/login'
import { replyOf } from '@/libs/request'
import { getStorage, setStorage } from '@/platform/storage'

/** The newest release note, which each phone shows once. */
export function useVersionNotice() {
  const versionInfo = shallowRef<VersionLog | null>(null)
  const versionShow = ref(false)

  async function checkVersion() {
    const reply = await replyOf(versionPop())
    if (!reply) return
    versionShow.value = Boolean(reply.id && reply.id !== getStorage('versionLogId') && reply.isShow)
    if (!versionShow.value) return
    versionInfo.value = reply
    // Stored as soon as the note is shown, not when it is closed: a second check with the same id
    // sets versionShow to false.
    setStorage('versionLogId', reply.id)
  }

  return { versionInfo, versionShow, checkVersion }
}
