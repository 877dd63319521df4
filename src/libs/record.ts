import { type Ref, ref } from 'vue'
import { showToast } from '@/common/util'
import { type Failure, type Load, useLoad } from '@/host'
import { NO_REPLY, outcomeOf } from './request'

/**
 * What a page shows, made of as many requests as it takes: `load` answers null, or rejects, when one of them failed.
 * `ly-record` draws it in each of its states.
 */
export function useRecord<Kind>(load: () => Promise<Kind | null>, { isUnseen }: Pick<Load, 'isUnseen'> = {}) {
  const record = ref() as Ref<Kind | undefined>
  const isLoading = ref(false)
  /** Why the last load brought nothing; the record before it still stands. */
  const failure = ref<Failure>()
  /** The same in the words of the platform, if it gave any. */
  const reason = ref<string>()
  let latest = 0
  let running: Promise<boolean> | undefined

  /** Asks again, and meanwhile keeps what stands. Answers whether the record is fresh. */
  const reload = () => (running = ask())

  async function ask() {
    const mark = ++latest
    isLoading.value = true
    failure.value = undefined
    const outcome = await outcomeOf(load)
    if (mark !== latest) return false
    isLoading.value = false
    failure.value = outcome.failure
    reason.value = outcome.reason
    if (!outcome.failure) record.value = outcome.reply
    return !outcome.failure
  }

  /** For another day, sport or setting: what stands would answer the question before. */
  function restart() {
    record.value = undefined
    return reload()
  }

  /** Resolves once no load runs any more, whatever came of it. */
  async function settled() {
    while (isLoading.value) await running
  }

  /** The record for an action that cannot do without; asks again where it failed, and tells the user when it fails once more. */
  async function need() {
    await settled()
    if (record.value === undefined || failure.value) await reload()
    if (!failure.value) return record.value
    if (failure.value === 'lost') void showToast(NO_REPLY)
    return undefined
  }

  /** Asks again for all that failed on the page. */
  const retry = useLoad({ failure, hasOld: () => record.value !== undefined, isUnseen, again: reload })

  return {
    record,
    isLoading,
    failure,
    reason,
    reload,
    restart,
    settled,
    need,
    retry,

    /** Shows what a change has set, and loads the rest: it is in force, whatever becomes of the load. */
    update(changed: Kind extends unknown[] ? Kind : Partial<Kind>) {
      const isPart = typeof changed === 'object' && !Array.isArray(changed)
      record.value = (isPart ? { ...record.value, ...changed } : changed) as Kind
      return reload()
    },
  }
}

export type RecordLoader<Kind = unknown> = ReturnType<typeof useRecord<Kind>>
