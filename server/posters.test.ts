/*
 * Checks where `fit` breaks a text and how it marks a cut.
 */
import { expect, test } from 'vitest'
import { fit } from './posters'

test.each([
  ['短标题', 1, ['短标题']],
  ['小小面包师一起烤吐司', 2, ['小小面包师', '一起烤吐司']],
  ['小小面包师一起烤吐司', 1, ['小小面包…']],
  ['小小面包师一起烤吐司带回家', 2, ['小小面包师', '一起烤吐…']]
])('%s in %i lines', (text, most, lines) => expect(fit(text, 5, most)).toEqual(lines))
