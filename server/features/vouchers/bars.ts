import { crc32, deflateSync } from 'node:zlib'

/** Positions of the wide bars for each digit, in the "interleaved 2 of 5" code. */
const digits = ['00110', '10001', '01001', '11000', '00101', '10100', '01100', '00011', '10010', '01010']

function chunk(name: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(name), data])
  const frame = Buffer.alloc(8)
  frame.writeUInt32BE(data.length, 0)
  frame.writeUInt32BE(crc32(body), 4)
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
}

/** Draws a bar code as a Base64 PNG. The number must have an even count of digits. */
export function barsPng(number: string): string {
  const pairs = number.match(/../g) ?? []
  const widths = pairs.flatMap(([bars, gaps]) =>
    [...digits[Number(bars)]!].flatMap((wide, at) => [wide, digits[Number(gaps)]![at]!].map(one => (one === '1' ? 3 : 1)))
  )
  const pixels = [1, 1, 1, 1, ...widths, 3, 1, 1].flatMap((width, at) => Array<number>(width * 3).fill(at % 2 ? 255 : 0))
  const line = Buffer.from([0, ...Array<number>(30).fill(255), ...pixels, ...Array<number>(30).fill(255)])
  const head = Buffer.alloc(13)
  head.writeUInt32BE(line.length - 1, 0)
  head.writeUInt32BE(80, 4)
  head[8] = 8
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10])
  const rows = deflateSync(Buffer.concat(Array<Buffer>(80).fill(line)))
  return Buffer.concat([signature, chunk('IHDR', head), chunk('IDAT', rows), chunk('IEND', Buffer.alloc(0))]).toString('base64')
}
