import { type Ref, getCurrentScope, hasInjectionContext, inject, onScopeDispose } from 'vue'
import { type PageEntry, pageEntryKey } from './pageEntry'

/** Refused: the server said no, and the user has read why. Lost: no answer came. */
export type Failure = 'refused' | 'lost'

export interface Load {
  failure: Readonly<Ref<Failure | undefined>>
  /** Something older stands, which would pass for fresh: the page says above it that the load failed. */
  hasOld: () => boolean
  /** Nothing on the page stands for it: the page also says above it that no answer came. */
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

/** For a part that stands in the place of what is missing, and offers another try. */
export function useFailedPlace() {
  const state = inject(pageEntryKey, undefined)?.state
  if (!state) return
  state.failedPlaces += 1
  onScopeDispose(() => (state.failedPlaces -= 1))
}

/** Whether the page has to say above it that a load failed. */
export function isUntold({ loads, state }: PageEntry) {
  const isMissed = ({ isUnseen, failure }: Load) => isUnseen && failure.value === 'lost' && !state.failedPlaces
  return [...loads].some((load) => (load.failure.value && load.hasOld()) || isMissed(load))
}

export function retryLoads(loads: Set<Load>) {
  for (const { failure, again } of [...loads]) if (failure.value) again()
}
