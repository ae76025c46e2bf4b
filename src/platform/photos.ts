/** Maximum length of the longer side of an uploaded photo, in pixels. */
const LONGER_SIDE = 2000
/** Maximum area of long screenshots, which would be unreadable at `LONGER_SIDE`. Fits into the canvas memory of small phones. */
const LONG_PICTURE_AREA = 8_000_000

export const loadPicture = (url: string) =>
  new Promise<HTMLImageElement | undefined>(resolve => {
    const picture = new Image()
    picture.onload = () => resolve(picture)
    picture.onerror = () => resolve(undefined)
    picture.src = url
  })

export function drawPicture(picture: HTMLImageElement, scale: number) {
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(picture.naturalWidth * scale))
  canvas.height = Math.max(1, Math.round(picture.naturalHeight * scale))
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context) throw new Error('no canvas')
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return { canvas, context }
}

export const encodeCanvas = (canvas: HTMLCanvasElement, type: string) =>
  new Promise<Blob>((resolve, reject) =>
    canvas.toBlob(picture => (picture ? resolve(picture) : reject(new Error('picture not encoded'))), type, 0.85)
  )

function sendingScale({ naturalWidth: width, naturalHeight: height }: HTMLImageElement) {
  const longer = Math.max(width, height)
  const isLong = longer > 3 * Math.min(width, height)
  return Math.min(1, isLong ? Math.sqrt(LONG_PICTURE_AREA / (width * height)) : LONGER_SIDE / longer)
}

/** Encodes a picture again, upright and small enough to upload, without metadata such as the position. */
async function redraw(picture: HTMLImageElement) {
  const { canvas, context } = drawPicture(picture, sendingScale(picture))
  try {
    const { data } = context.getImageData(0, 0, canvas.width, canvas.height)
    let [leastOpaque, mostOpaque] = [255, 0]
    for (let alpha = 3; alpha < data.length; alpha += 4) {
      leastOpaque = Math.min(leastOpaque, data[alpha]!)
      mostOpaque = Math.max(mostOpaque, data[alpha]!)
    }
    // Phones that run out of memory draw nothing and report no error.
    if (!mostOpaque) throw new Error('picture not drawn')
    return await encodeCanvas(canvas, leastOpaque < 255 ? 'image/png' : 'image/jpeg')
  } finally {
    // Safari has little canvas memory and frees it late, so free it here.
    canvas.width = canvas.height = 0
  }
}

/** Reads a file as text with one character per byte. */
const textOf = async (file: Blob) => new TextDecoder('latin1').decode(await file.arrayBuffer())

/** Detects GIF and animated WebP, PNG and AVIF by their first bytes. */
const isAnimated = async (file: Blob) => /^GIF8|^RIFF.{4}WEBP.*ANIM|^.PNG.*acTL|^.{4}ftypavis/s.test(await textOf(file.slice(0, 65_536)))

const GPS_TAG = 0x8825

/** Whether a picture contains the position where it was taken, in Exif data or XMP text. Works for all file formats. */
async function holdsPosition(file: Blob) {
  const text = await textOf(file)
  if (text.includes('GPSLatitude')) return true
  const view = new DataView(await file.arrayBuffer())
  const hasGpsTag = ({ index: start, 0: mark }: RegExpExecArray) => {
    const littleEndian = mark.startsWith('II')
    try {
      const tags = start + view.getUint32(start + 4, littleEndian)
      const count = view.getUint16(tags, littleEndian)
      return Array.from({ length: count }, (_, at) => view.getUint16(tags + 2 + at * 12, littleEndian)).includes(GPS_TAG)
    } catch {
      // These bytes only looked like the start of Exif data.
      return false
    }
  }
  return [...text.matchAll(/II\*\0|MM\0\*/g)].some(hasGpsTag)
}

/** Returns a picture without the position where it was taken, or undefined if the position can't be removed. */
export async function withoutPosition(file: Blob, picture: HTMLImageElement): Promise<Blob | undefined> {
  const isOriginalSafe = async () => !(await holdsPosition(file))
  // Redrawing would keep only the first frame.
  if ((await isAnimated(file)) && (await isOriginalSafe())) return file
  try {
    return await redraw(picture)
  } catch (error) {
    console.warn('picture not redrawn', error)
    return (await isOriginalSafe()) ? file : undefined
  }
}

const MOOV = 0x6d6f6f76
/** Latitude and longitude as text, such as "+30.2741+120.1551/", or the box `loci` with the name and the coordinates of a place. */
const VIDEO_POSITION = /[+-]\d+\.\d+[+-]\d+\.\d+[\d.+-]*|loci\0{4}..[^\0]*\0.{13}/gs

/** Returns a video with blanks in place of the position where it was filmed. Phones write it into the box `moov` of MP4 and MOV files. */
export async function videoWithoutPosition(file: Blob): Promise<Blob> {
  let start = 0
  while (start + 16 <= file.size) {
    const head = new DataView(await file.slice(start, start + 16).arrayBuffer())
    const size = head.getUint32(0) === 1 ? Number(head.getBigUint64(8)) : head.getUint32(0)
    // The last box, or another file format.
    if (size < 8) break
    const end = start + size
    if (head.getUint32(4) === MOOV) {
      const box = file.slice(start, end)
      const bytes = new Uint8Array(await box.arrayBuffer())
      for (const { index, 0: position } of (await textOf(box)).matchAll(VIDEO_POSITION)) bytes.fill(32, index, index + position.length)
      return new Blob([file.slice(0, start), bytes, file.slice(end)], { type: file.type })
    }
    start = end
  }
  return file
}
