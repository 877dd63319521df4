import { type Ref, getCurrentScope, hasInjectionContext, inject, onScopeDispose } from 'vue'
import { pageEntryKey } from './pageEntry'

/** Refused: the server said no, and the user has read why. Lost: no answer came. */
export type Failure = 'refused' | 'lost'

export interface Load {
  failure: Readonly<Ref<Failure | undefined>>
  /** Something older stands, which would pass for fresh: the page says above it that the load failed. */
  hasOld: () => boolean
  /** Nothing on the page stands for it, or says that it is missing. */
  isUnseen?: boolean
  again: () => unknown
}

/** Ties a load to its page. The function asks again for all that failed there. */
export function useLoad(load: Load) {
  const entry = hasInjectionContext() ? inject(pageEntryKey, undefined) : undefined
  const loads = entry?.loads ?? new Set<Load>()
  loads.add(load)
  if (getCurrentScope()) onScopeDispose(() => loads.delete(load))
  return () => retryLoads(loads)
}

/** Whether the page has to tell of a failure: where something is missing, that place does. */
export function isUntold(loads: Set<Load>) {
  const failed = [...loads].filter(({ failure }) => failure.value)
  return failed.some(({ hasOld }) => hasOld()) || (failed.length > 0 && failed.every(({ isUnseen }) => isUnseen))
}

export function retryLoads(loads: Set<Load>) {
  for (const { failure, again } of [...loads]) if (failure.value) again()
}
