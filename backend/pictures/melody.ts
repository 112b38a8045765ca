const RATE = 8000
/** Hertz, for half a second each. */
const notes = [523, 587, 659, 784, 659, 784, 880, 1047, 880, 784, 659, 523]

/** A few notes as a WAV file of one channel and 8 bits. */
export function melody(): Buffer {
  const length = (notes.length * RATE) / 2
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
  for (let at = 0; at < length; at++) {
    const time = (at % (RATE / 2)) / RATE
    const pitch = notes[Math.floor(at / (RATE / 2))]
    file[44 + at] = 128 + 60 * Math.exp(-5 * time) * Math.sin(2 * Math.PI * pitch * time)
  }
  return file
}
