/*
 * Builds a small MP4 film by hand, blanks its positions and compares the result byte by byte. Text
 * that looks like a position also lies outside `moov`, in `mdat` and `free`, and has to survive.
 */
import { expect, test } from 'vitest'
import { videoWithoutPosition } from './photos'

/** A box of an MP4 file. Each character is one byte. */
const box = (type: string, content: string) => `\0\0\0${String.fromCharCode(8 + content.length)}${type}${content}`

test('a video loses the position where it was filmed, and all else stays in its place', async () => {
  const android = '+30.2741+120.1551'
  const iPhone = '-30.2741+120.1551+012.345'
  const place = 'loci\0\0\0\0\x15\xc7West Lake\0\0\0\x78\x27\xb4\0\x1e\x46\x2b\0\0\0\0'
  // The name ends at its zero byte. The 13 bytes after that are blanked with it.
  const film = [
    box('ftyp', 'isom'),
    // A box with a 64-bit size.
    '\0\0\0\x01mdat\0\0\0\0\0\0\0\x18+1.5+2.5',
    box('moov', box('\xa9xyz', `\0\x12\x15\xc7${android}/`) + box('data', `\0\0\0\x01\0\0\0\0${iPhone}/`) + `\0\0\0\x2d${place}earth\0\0`),
    box('free', '+1.5+2.5')
  ].join('')
  const sent = await videoWithoutPosition(new Blob([Uint8Array.from(film, byte => byte.charCodeAt(0))], { type: 'video/mp4' }))
  expect(sent.type).toBe('video/mp4')
  // One blank replaces each byte, because a shorter text would shift everything behind it.
  expect(String.fromCharCode(...new Uint8Array(await sent.arrayBuffer()))).toBe(
    [android, iPhone, place].reduce((text, position) => text.replace(position, ' '.repeat(position.length)), film)
  )
})
