/*
 * Uploads generated pictures through the feedback form and checks what other users would download.
 * `draw` paints a picture in the phone's browser, `exif` and `withExif` add camera data byte by
 * byte, `choose` uploads the result, and `stored` fetches it back from the address that the page
 * shows. Pictures are numbered in upload order, so a test passes `stored` the number of the upload
 * it means.
 */
import { beforeEach, expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const top = () => phone.top()
beforeEach(() => phone.open('pages/subPages/feedback/feedback', { login: true }))

/** Exif data as a camera writes them: the sensor was turned (6), and the photo was taken at 30° north. */
function exif({ withPosition = true } = {}) {
  // Tag 0x0112 is the orientation, and 0x8825 points to the position tags at byte 38. The slice
  // drops that pointer when no position is wanted.
  const tags = [
    [0x0112, 3, 1, 6],
    [0x8825, 4, 1, 38]
  ].slice(0, withPosition ? 2 : 1)
  // The offsets are fixed: the header fills bytes 0–7, the main tags 8–37 (2 + 2 × 12 + 4), the
  // position tags 38–55, and three fractions of 8 bytes each 56–79. One more tag would shift
  // everything behind it.
  const data = Buffer.alloc(80)
  data.write('II*\0', 'latin1')
  data.writeUInt32LE(8, 4)
  const writeTags = (start: number, entries: number[][]) => {
    data.writeUInt16LE(entries.length, start)
    entries.forEach(([tag, type, count, value], at) => {
      data.writeUInt16LE(tag!, start + 2 + at * 12)
      data.writeUInt16LE(type!, start + 4 + at * 12)
      data.writeUInt32LE(count!, start + 6 + at * 12)
      data.writeUInt32LE(value!, start + 10 + at * 12)
    })
  }
  writeTags(8, tags)
  if (withPosition) {
    writeTags(38, [[2, 5, 3, 56]])
    ;[30, 1, 16, 1, 27, 1].forEach((part, at) => data.writeUInt32LE(part, 56 + at * 4))
  }
  return data
}

/** A JPEG file with these Exif data. */
function withExif(jpeg: Buffer, data: Buffer) {
  // The length counts its own two bytes, the six of `Exif\0\0` and the data, here 80 + 8 = 88. It
  // is written into a single byte, so the data may have at most 247 bytes.
  const head = Buffer.from([0xff, 0xe1, 0, data.length + 8])
  return Buffer.concat([jpeg.subarray(0, 2), head, Buffer.from('Exif\0\0', 'latin1'), data, jpeg.subarray(2)])
}

/** A picture, red on its left side and blue on its right. */
async function draw(type: string, width: number, height: number, opacity = 1) {
  const url = await phone.page.evaluate(
    ([type, width, height, opacity]) => {
      const canvas = Object.assign(document.createElement('canvas'), { width, height })
      const context = canvas.getContext('2d')!
      context.globalAlpha = opacity
      for (const [at, colour] of ['red', 'blue'].entries()) {
        context.fillStyle = colour
        context.fillRect((at * width) / 2, 0, width / 2, height)
      }
      return canvas.toDataURL(type)
    },
    [type, width, height, opacity] as const
  )
  return Buffer.from(url.split(',')[1]!, 'base64')
}

const choose = (type: string, buffer: Buffer) => phone.upload('上传图片', { name: 'photo', mimeType: `image/${type}`, buffer })

/** The uploaded picture, as other users get it. */
async function stored(count = 1) {
  const shown = top().getByAltText(`图片 ${count}`)
  await shown.waitFor()
  const response = await fetch((await shown.getAttribute('src'))!)
  // `decode` waits until the image has loaded; before that the natural size could still be 0.
  const size = await shown.evaluate((image: HTMLImageElement) => image.decode().then(() => [image.naturalWidth, image.naturalHeight]))
  return { type: response.headers.get('content-type'), size, bytes: Buffer.from(await response.arrayBuffer()) }
}

test('a photo is stored upright, smaller and without the place where it was taken', async () => {
  await choose('jpeg', withExif(await draw('image/jpeg', 2400, 1200), exif()))
  const { type, size, bytes } = await stored()
  // Orientation 6 makes 2400 × 1200 an upright 1200 × 2400, and limiting the longer side to 2000
  // gives 1000 × 2000.
  expect({ type, size, exif: bytes.includes('Exif') }).toEqual({ type: 'image/jpeg', size: [1000, 2000], exif: false })
  const colours = await top()
    .getByAltText('图片 1')
    .evaluate((image: HTMLImageElement) => {
      const context = document.createElement('canvas').getContext('2d')!
      context.drawImage(image, 0, 0, 10, 10)
      // The quarter turn brings the red left side to the top, so row 0 must be red and row 9 blue.
      return [0, 9].map(y => (context.getImageData(5, y, 1, 1).data[0]! > 200 ? 'red' : 'blue'))
    })
  expect(colours).toEqual(['red', 'blue'])
  expect(phone.errors).toEqual([])
})

test('transparent pictures stay transparent, long screenshots readable and animations whole', async () => {
  await choose('png', await draw('image/png', 2200, 1100, 0.5))
  expect(await stored(1)).toMatchObject({ type: 'image/png', size: [2000, 1000] })
  await choose('png', await draw('image/png', 400, 4000))
  // An opaque PNG becomes a JPEG, but its 4000 pixels of height are kept, unlike the 2200 pixels
  // of width above.
  expect(await stored(2)).toMatchObject({ type: 'image/jpeg', size: [400, 4000] })
  const animation = Buffer.from('R0lGODlhAQABAIAAAP8AAAAA/yH5BAAKAAAALAAAAAABAAEAAAICRAEAIfkEAAoAAAAsAAAAAAEAAQAAAgJMAQA7', 'base64')
  await choose('gif', animation)
  expect((await stored(3)).bytes).toEqual(animation)
})

test('a photo that cannot be redrawn is sent only if it holds no position', async () => {
  const jpeg = await draw('image/jpeg', 300, 200)
  await phone.page.evaluate(() => {
    // A null blob is how a browser reports that it could not encode the canvas.
    HTMLCanvasElement.prototype.toBlob = callback => callback(null)
  })
  await choose('jpeg', withExif(jpeg, exif()))
  await phone.answer('这张照片里有拍摄地点')
  expect(await top().getByAltText('图片 1').count()).toBe(0)
  const harmless = withExif(jpeg, exif({ withPosition: false }))
  await choose('jpeg', harmless)
  expect((await stored()).bytes).toEqual(harmless)
})
