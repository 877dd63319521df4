import { type Ref, ref } from 'vue'
import { log } from '@/common/log'
import { showToast } from '@/common/util'
import { NO_REPLY } from './request'

/**
 * What a page shows, made of as many requests as it takes: `load` answers null, or rejects, when one of them failed.
 * `ly-record` draws it in each of its states.
 */
export function useRecord<Kind>(load: () => Promise<Kind | null>) {
  const record = ref() as Ref<Kind | undefined>
  const isLoading = ref(false)
  /** Why the last load brought nothing; the record before it still stands. */
  const failure = ref<'refused' | 'lost'>()
  let latest = 0
  let running: Promise<boolean> | undefined

  /** Asks again, and meanwhile keeps what stands. Answers whether the record is fresh. */
  const reload = () => (running = ask())

  async function ask() {
    const mark = ++latest
    isLoading.value = true
    let reply: Kind | null = null
    let reason: 'refused' | 'lost' = 'refused'
    try {
      reply = await load()
    } catch (error) {
      log.warn('request without a reply: ', error)
      reason = 'lost'
    }
    if (mark !== latest) return false
    isLoading.value = false
    failure.value = reply === null ? reason : undefined
    if (reply !== null) record.value = reply
    return reply !== null
  }

  /** For another day, sport or setting: what stands would answer the question before. */
  function restart() {
    record.value = undefined
    return reload()
  }

  /** The record for an action that cannot do without; asks again where it failed, and tells the user when it fails once more. */
  async function need() {
    while (isLoading.value) await running
    if (record.value === undefined || failure.value) await reload()
    if (!failure.value) return record.value
    if (failure.value === 'lost') void showToast(NO_REPLY)
    return undefined
  }

  return {
    record,
    isLoading,
    failure,
    reload,
    restart,
    need,

    /** Shows what a change has set, and loads the rest: it is in force, whatever becomes of the load. */
    update(changed: Kind extends unknown[] ? Kind : Partial<Kind>) {
      record.value = (Array.isArray(changed) ? changed : { ...record.value, ...changed }) as Kind
      return reload()
    },
  }
}

export type RecordLoader<Kind = unknown> = ReturnType<typeof useRecord<Kind>>
