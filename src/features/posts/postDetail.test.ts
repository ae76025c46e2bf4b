/*
 * Checks the small rules of a post's page: which pictures are unlocked, who can receive tips, when
 * the call button shows, and how a comment thread changes after an edit or removal.
 */
import { expect, test } from 'vitest'
import { withChange, type ThreadComment } from '@/components/comments'
import { openPictures, tipReceivers } from './postDetail'
import { showsPhone } from './posts'

const img = Array.from({ length: 8 }, (_, index) => `${index + 1}`)

test.each([
  ['0', 8],
  ['1', 4],
  ['2', 4],
  [undefined, 8]
])('with hidevideo %s, %i of 8 pictures are unlocked', (hidevideo, count) => {
  // A missing `hidevideo` becomes NaN, which counts as unlocked just like 0.
  expect(openPictures({ id: '1', img, hidevideo })).toEqual(img.slice(0, count))
})

test.each([
  ['0', ['作者']],
  ['1', ['平台']],
  ['2', ['作者', '平台']]
])('tips with rewardobj %s go to the right receivers', (rewardobj, who) => expect(tipReceivers({ rewardobj })).toEqual(who))

test.each([
  ['138', '0', true],
  ['', '1', true],
  ['', '0', false]
])('the call button for phone "%s", card holders only: %s', (phone, tipsflag, shown) =>
  expect(showsPhone({ id: '1', phone, tipsflag })).toBe(shown)
)

test('comments and replies are edited and removed by id', () => {
  // Comment 2 gets answers 20 and 21 under the keys 5 and 7. Keys and ids differ, so finding a
  // reply by its key would fail here.
  const answer = (id: number) => ({ id: String(id), smid: '1', reply_name: 'a', name: 'b', content: `answer ${id}` })
  const comment = (id: number): ThreadComment => ({
    id: String(id),
    mid: '1',
    nickname: 'a',
    content: `comment ${id}`,
    list: { 5: answer(id * 10), 7: answer(id * 10 + 1) }
  })
  const all = [comment(1), comment(2)]
  const texts = (comments: ThreadComment[]) =>
    comments.map(one => [one.content, ...Object.values(one.list || {}).map(({ content }) => content)])

  // Without new text the item is removed. `comment(1)` creates a fresh object, so it can match by
  // id but not by identity.
  expect(texts(withChange(all, { comment: comment(1) }))).toEqual([['comment 2', 'answer 20', 'answer 21']])
  expect(texts(withChange(all, { comment: comment(2), reply: answer(20) }, { text: 'new', anonystatus: '0' }))).toEqual([
    ['comment 1', 'answer 10', 'answer 11'],
    ['comment 2', 'new', 'answer 21']
  ])
})
