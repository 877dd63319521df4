import config from './config'
import { log } from './log'

interface Player {
  audio: HTMLAudioElement
  lastStart: number
}

const DEFAULTS = {
  basePath: `${config.staticUrl}pace-train/sfx/`,
  ext: '.mp3',
  /** 0 to 1. */
  volume: 1,
}

/** Short sounds that are loaded once and start without delay. */
export function createSfx(options: Partial<typeof DEFAULTS> = {}) {
  const { basePath, ext, volume } = { ...DEFAULTS, ...options }
  const players = new Map<string, Player>()

  function load(name: string) {
    const audio = new Audio(basePath + name + ext)
    audio.volume = volume
    audio.addEventListener('error', () => log.warn(`[sfx] load ${name} fail`, audio.error?.message))
    players.set(name, { audio, lastStart: -Infinity })
  }

  return {
    preload(names: string[]) {
      for (const name of names) if (!players.has(name)) load(name)
    },

    /** Called by a tap: browsers that want one for each sound let all of them start from now on. */
    unlock() {
      for (const { audio } of players.values()) {
        audio.muted = true
        audio.play().catch(() => {})
        audio.pause()
        audio.muted = false
      }
    },

    /** Starts a sound from its beginning, unless it started less than `gap` ms ago. */
    play(name: string, gap = 150) {
      const player = players.get(name)
      if (!player) return log.warn(`[sfx] ${name} not preloaded`)
      // Not the time of day, which may be put back meanwhile.
      const now = performance.now()
      if (now - player.lastStart < gap) return
      player.lastStart = now
      player.audio.currentTime = 0
      // A sound that cannot be loaded has told so already.
      player.audio.play().catch(() => {})
    },
  }
}

export default createSfx()
