/** A short tune for pages with music. Numbers are semitones above A, at two notes per second. */
const tune = [3, 7, 10, 15, 12, 10, 7, 10, 5, 8, 12, 17, 15, 12, 10, 7, 3, 7, 12, 15, 14, 10, 7, 5, 3, 10, 7, 10, 3, 0, 3, 3]
/** A rising scale that repeats while a wheel turns, at ten notes per second. */
const roll = Array.from({ length: 80 }, (_, at) => [3, 7, 10, 15, 19][at % 5]! + Math.floor(at / 20))
const RATE = 11_025

/** Renders a piece as a WAV file. The tune loops without a gap. */
export function musicBox(piece: 'tune' | 'roll' = 'tune'): Buffer {
  const [notes, pace] = piece === 'tune' ? [tune, RATE / 2] : [roll, RATE / 10]
  const length = notes.length * pace
  const sound = new Float32Array(length)
  notes.forEach((step, place) => {
    const pitch = (2 * Math.PI * 440 * 2 ** (step / 12)) / RATE
    for (let at = 0; at < RATE * 2; at++) {
      const fade = Math.exp((-3 * at) / RATE)
      sound[(Math.round(place * pace) + at) % length]! += fade * (Math.sin(pitch * at) + 0.3 * Math.sin(2 * pitch * at))
    }
  })
  const file = Buffer.alloc(44 + length)
  file.write('RIFF', 0)
  file.writeUInt32LE(36 + length, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(RATE, 24)
  file.writeUInt32LE(RATE, 28)
  file.writeUInt16LE(1, 32)
  file.writeUInt16LE(8, 34)
  file.write('data', 36)
  file.writeUInt32LE(length, 40)
  sound.forEach((value, at) => (file[44 + at] = 128 + Math.round(30 * value)))
  return file
}
