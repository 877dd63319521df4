import { ref } from 'vue'
import { onHide, onShow } from '@/host'
import { useTimers } from '@/libs/timers'
import { LEAST_ROUNDS, recordWorkout } from './record'
import { type Anchor, createRounds, type Plan } from './rounds'

interface Workout extends Plan {
  /** Seconds between two calls. */
  interval: number
  onCall: (target: Anchor) => void
  /** All rounds are over. */
  onEnd: () => void
}

/** The calls of a workout, from the end of the countdown on. They pause while the page is covered. */
export function useWorkout({ interval, onCall, onEnd, ...plan }: Workout) {
  const timers = useTimers()
  const { progress, next } = createRounds(plan)
  const state = ref<'waiting' | 'calling' | 'over'>('waiting')
  let startTime = 0
  let pause = () => {}

  function goOn() {
    pause()
    pause = timers.every(interval * 1000, call)
  }

  function start() {
    state.value = 'calling'
    startTime = Date.now()
    goOn()
    call()
  }

  function call() {
    const target = next()
    if (target) return onCall(target)
    stop()
    onEnd()
  }

  /** Counts the workout once, however often it is stopped. */
  function stop() {
    if (state.value === 'over') return
    state.value = 'over'
    pause()
    const round = progress.currRound
    if (round >= LEAST_ROUNDS) recordWorkout({ step: plan.step, round, interval, time: startTime })
  }

  onHide(() => pause())
  onShow(() => {
    if (state.value === 'calling') goOn()
  })

  return { progress, state, start, stop }
}
