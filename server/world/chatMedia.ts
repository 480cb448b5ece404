/** A sealed paper, as a bitmap of 200 by 150 with three colours. */
export function drawPaper(): Uint8Array<ArrayBuffer> {
  const [width, height, start] = [200, 150, 66]
  const bytes = new Uint8Array(start + width * height)
  bytes.set([0x42, 0x4d])
  // The 16 values fill bytes 2 to 65, the last three being the colours. The negative height stores
  // the rows from the top down. A width of 200 divides by 4, so rows need no padding.
  const head = [bytes.length, 0, start, 40, width, -height, 0x80001, 0, 0, 0, 0, 3, 0, 0xf4f1e8, 0x9aa0a8, 0xc0392b]
  for (const [i, value] of head.entries()) new DataView(bytes.buffer).setInt32(2 + i * 4, value, true)
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const fromSeal = Math.hypot(x - 150, y - 110)
      const isLine = y > 16 && y < 110 && y % 14 < 3 && x > 20 && x < (y > 90 ? 100 : 180)
      // Writes an index into the colours: 0 paper, 1 line, 2 seal.
      bytes[start + y * width + x] = Math.abs(fromSeal - 24) < 2 || fromSeal < 6 ? 2 : Number(isLine)
    }
  return bytes
}

/** A quiet tone, as a wave file. */
export function hum(seconds: number): Uint8Array<ArrayBuffer> {
  const [rate, start] = [8000, 44]
  const length = rate * seconds
  const bytes = Uint8Array.from({ length: start + length }, (_, i) => 128 + 12 * Math.sin(i / 3))
  // Eleven entries of four bytes make the 44 of `start`. At one byte a sample and one channel, the
  // byte rate equals the sample rate.
  const head = ['RIFF', 36 + length, 'WAVE', 'fmt ', 16, 0x10001, rate, rate, 0x80001, 'data', length]
  for (const [i, value] of head.entries()) {
    if (typeof value === 'string') bytes.set(new TextEncoder().encode(value), i * 4)
    else new DataView(bytes.buffer).setUint32(i * 4, value, true)
  }
  return bytes
}
