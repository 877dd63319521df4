import { markRaw } from 'vue'
import { shieldTap } from './shield'

export interface Layer<Answer> {
  /** What was opened later has the greater one, and lies above. */
  id: number
  close: (answer: Answer) => void
}

let lastId = 0

/** Adds a layer and resolves with the answer with which it is closed. */
export function openLayer<Answer, Kind extends Layer<Answer>>(layers: Kind[], content: Omit<Kind, 'id' | 'close'>) {
  return new Promise<Answer>((resolve) => {
    const layer = markRaw({
      ...content,
      id: ++lastId,
      close(answer: Answer) {
        const at = layers.indexOf(layer)
        if (at >= 0) layers.splice(at, 1)
        shieldTap()
        resolve(answer)
      },
    } as unknown as Kind)
    layers.push(layer)
    shieldTap()
  })
}
