/*
 * Checks the pure functions of `./posts` on small posts made in place, without server or page.
 * `post` supplies a minimal post and the tables change just the fields under test. Platform
 * settings such as `newpocket` are passed as strings, so the number conversions are tested as
 * well.
 */
import { expect, test } from 'vitest'
import { cardPictures, likeInList, linkedPage, postLayout, watchedMinutes, withAdvert, type ClassifiedPost, type PostLayout } from './posts'

const post = (more: Partial<ClassifiedPost> = {}): ClassifiedPost => ({ id: '1', ...more })
const images = (count: number) => Array.from({ length: count }, (_, index) => `${index + 1}`)

// The order of the checks matters: the advert wins over the waterfall setting "2", and the host's
// request for the full card wins over it too. With `undefined`, no number matches, so the result
// is "none" instead of the full card of "0".
test.each<[string, PostLayout, Partial<ClassifiedPost>, string | undefined, boolean]>([
  ['the full card', 'bubble', {}, '0', false],
  ['the full card if the host asks for it', 'bubble', {}, '2', true],
  ['a pinned post', 'topped', { top: '3' }, '1', false],
  ['any other post', 'compact', { top: '0' }, '1', false],
  ['no card beside a waterfall', 'none', {}, '2', false],
  ['no card before the settings have loaded', 'none', {}, undefined, false],
  ['an advert, whatever the layout', 'advert', { id: 'advertisementId' }, '2', false]
])('the card layout: %s', (_, layout, more, newpocket, ownLikes) => {
  expect(postLayout(post(more), { newpocket }, ownLikes)).toBe(layout)
})

// The last argument of `cardPictures` is "3", which limits the full card without a video to 3 of
// its 5 pictures. A pinned card ignores that limit: with 5 pictures it drops the first, which
// leaves 2 to 5. With 2 pictures it shows both beside a video and none otherwise.
test.each<[PostLayout, number, boolean, string[]]>([
  ['bubble', 5, false, ['1', '2', '3']],
  ['bubble', 5, true, images(5)],
  ['topped', 2, false, []],
  ['topped', 2, true, ['1', '2']],
  ['topped', 5, false, ['2', '3', '4', '5']],
  ['compact', 5, false, []]
])('the small pictures on a %s card with %i pictures, video: %s', (layout, count, video, shown) => {
  expect(cardPictures(post({ img: images(count), video_link: video ? 'v.mp4' : '' }), layout, '3')).toEqual(shown)
})

test('a like changes only its own post, and counts once', () => {
  const posts = [post({ fabulous_num: '2', is_fabulous: '0', fabulous_avatar: ['a'] }), post({ id: '2' })]
  const liked = likeInList(posts, '1', true, 'me')
  expect(liked[0]).toMatchObject({ fabulous_num: 3, is_fabulous: 1, fabulous_avatar: ['a', 'me'] })
  // `toBe` compares identity: a post that isn't liked must stay the same object, not become an
  // equal copy.
  expect(liked[1]).toBe(posts[1])
  // The post is already liked here, so a second like must leave the count at 3 and the avatar in
  // the list once.
  expect(likeInList(liked, '1', true, 'me')).toEqual(liked)
  expect(likeInList(liked, '1', false, 'me')[0]).toMatchObject({ fabulous_num: 2, is_fabulous: 0, fabulous_avatar: ['a'] })
})

// Plugin 4 maps to goods type 7, so number and type may differ. An empty or unknown plugin falls
// through to the lottery page.
test.each([
  ['1', 'goods/index?id=7&type=1'],
  ['4', 'goods/index?id=7&type=7'],
  ['6', 'merchantcustomization?sid=7'],
  ['', 'lotteryIndex?id=7'],
  ['9', 'lotteryIndex?id=7']
])('a link with plugin "%s" opens the right page', (linkplugin, page) => {
  expect(linkedPage(post({ linkplugin, linkid: '7' }))).toContain(page)
})

test('an advert follows the posts, except in a waterfall', () => {
  const advert = { thumb: 'a.png', link: 'pages/x' }
  expect(withAdvert([post()], advert, { newpocket: '0' })).toEqual([post(), { id: 'advertisementId', ...advert }])
  // The first pair has an advert but a waterfall. The others have the normal layout but an empty
  // list, an empty object or null as the advert.
  for (const [none, newpocket] of [
    [advert, '2'],
    [[], '0'],
    [{}, '0'],
    [null, '0']
  ] as const)
    expect(withAdvert([post()], none as never, { newpocket })).toEqual([post()])
})

test('watching a video counts in full minutes, after more than one minute', () => {
  // 61 seconds give 1 minute and 119 still give 1, since the rest is cut off. 60 gives 0 because
  // the limit itself is excluded.
  expect([0, 60, 61, 119, 120].map(watchedMinutes)).toEqual([0, 0, 1, 1, 2])
})
