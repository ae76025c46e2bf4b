/*
 * Checks which links may be opened as web pages, how encoded addresses are decoded, and which
 * sandbox permissions a framed page gets.
 */
import { expect, test } from 'vitest'
import { decoded } from '@/app/links'
import { frameRights, webAddress } from './webAddress'

// `//` matches the pattern for relative links but has no host, so `new URL` throws and the result
// is `undefined`.
test.each([
  [
    'https://example.com/a?b=1&backurl=pages/mainPages/index/index?i=1',
    'https://example.com/a?b=1&backurl=pages/mainPages/index/index?i=1'
  ],
  [' http://example.com', 'http://example.com/'],
  ['./index.php?i=1', `${location.origin}/index.php?i=1`],
  ['javascript:alert(1)', undefined],
  ['JavaScript:alert("https://example.com")', undefined],
  ['data:text/html,<script>1</script>', undefined],
  ['file:///etc/passwd', undefined],
  ['//', undefined],
  ['', undefined],
  [undefined, undefined]
])('the link %s opens %s', (link, address) => expect(webAddress(link)).toBe(address))

// `100%` ends in an incomplete escape, on which `decodeURIComponent` throws.
test('decodes an encoded URL, and leaves a URL with a stray percent sign unchanged', () => {
  const address = 'https://example.com/?a=1&b=%20&backurl=pagesA/x/x?i=1'
  expect(decoded(encodeURIComponent(address))).toBe(address)
  expect(decoded('https://example.com/100%')).toBe('https://example.com/100%')
})

// Both results contain `allow-scripts`. With `allow-same-origin` as well, a page on the app's own
// origin could remove its sandbox. The last check also rules out the `-by-user-activation`
// variant, which contains the same words.
test("only pages of other sites keep their origin, and they can't replace the app", () => {
  expect(frameRights(`${location.origin}/page`)).not.toContain('allow-same-origin')
  expect(frameRights('https://example.com/')).toContain('allow-same-origin')
  expect(frameRights('https://example.com/')).not.toContain('allow-top-navigation')
})
