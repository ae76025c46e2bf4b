/*
 * Checks the like counters and the widening of embedded pages.
 */
import { expect, test } from 'vitest'
import { widenFrame, withArticleLike, withCommentLike } from './articles'

test('likes are counted up and down, but never below 0', () => {
  const liked = withArticleLike({ id: '1', is_like: '0', likenum: '9' })
  // Counts are strings, so '9' must become '10' by arithmetic, not by joining text.
  expect(liked).toMatchObject({ is_like: '1', likenum: '10' })
  expect(withArticleLike(liked)).toMatchObject({ is_like: '0', likenum: '9' })
  // An article can be liked while its count is 0, and 0 - 1 must not show as -1.
  expect(withArticleLike({ id: '1', is_like: '1', likenum: '0' }).likenum).toBe('0')
  expect(withCommentLike({ id: '1', text: '', fabulousNum: '0', fabulousState: '' })).toMatchObject({
    fabulousNum: '1',
    fabulousState: '1'
  })
})

test('only the first embedded page gets the full width', () => {
  const frame = '<iframe src="https://v.example.com"></iframe>'
  const [first, second] = widenFrame(frame + frame).split('</iframe>')
  expect(first).toContain('width: 100%')
  expect(second).not.toContain('width')
})
