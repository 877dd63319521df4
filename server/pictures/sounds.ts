const RATE = 16000

/** Pitch in hertz and how long it sounds, in seconds. */
type Note = [pitch: number, seconds: number]

interface Sound {
  notes: Note[]
  /** -1 is heard on the left, 1 on the right. */
  side: number
}

/** Right is right and left is left; in front sounds high, behind sounds low. */
function soundOf(name: string): Sound {
  if (name === 'start')
    return {
      notes: [
        [523, 0.12],
        [659, 0.12],
        [784, 0.22],
      ],
      side: 0,
    }
  if (name === 'finish')
    return {
      notes: [
        [784, 0.12],
        [988, 0.12],
        [1175, 0.12],
        [1568, 0.34],
      ],
      side: 0,
    }
  const side = name.startsWith('left') ? -1 : name.startsWith('right') ? 1 : 0
  const pitch = name.endsWith('front') ? 988 : name.endsWith('back') ? 440 : 659
  return {
    notes:
      side > 0
        ? [
            [pitch, 0.08],
            [pitch, 0.12],
          ]
        : [[pitch, 0.2]],
    side,
  }
}

/** A short tone as a WAV file, in stereo. */
export function sound(name: string) {
  const { notes, side } = soundOf(name)
  const samples = notes.flatMap(([pitch, seconds]) => tone(pitch, seconds))
  const file = Buffer.alloc(44 + samples.length * 4)
  file.write('RIFF', 0)
  file.writeUInt32LE(file.length - 8, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(2, 22)
  file.writeUInt32LE(RATE, 24)
  file.writeUInt32LE(RATE * 4, 28)
  file.writeUInt16LE(4, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(samples.length * 4, 40)
  const [left, right] = [1 - Math.max(side, 0) * 0.8, 1 + Math.min(side, 0) * 0.8]
  samples.forEach((sample, index) => {
    file.writeInt16LE(sample * left, 44 + index * 4)
    file.writeInt16LE(sample * right, 46 + index * 4)
  })
  return file
}

function tone(pitch: number, seconds: number) {
  const count = Math.round(RATE * seconds)
  return Array.from({ length: count }, (_, index) => {
    const fade = Math.min(1, index / 80) * (1 - index / count) ** 1.5
    return Math.round(Math.sin((2 * Math.PI * pitch * index) / RATE) * fade * 16000)
  })
}
