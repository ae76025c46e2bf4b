/*
 * Checks share cards and poster codes through requests to a server, not by calling the makers
 * directly. The tests share one server and rely on its seeded ids, while ids that may vary are
 * first read from lists. Both tests also cover the fallback for an unknown id.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

const ask = asking(createServer())
/**
 * Asks with an empty first argument, since a share card doesn't depend on who requests it.
 */
const cardOf = async (pageinfo: string) => (await ask('', '&do=Shareinfo', { pageinfo })).data

test('a shared page has its own title and opens again from its link', async () => {
  // The bargain link needs the id of a running bargain, so one is launched before the links are
  // put together.
  const { data } = await ask('local-1', '&p=bargain&do=launchBargain', { id: '702' })
  const post = (await ask('', '&p=pocket&do=infoList', { page: 1 })).data.list[0]
  const article = (await ask('', '&p=headline&do=HeadlineList', { page: 1 })).data.list[0]
  // The home page has no card of its own, so its title shows what a page without a card gets.
  const platform = (await cardOf('pages/mainPages/index/index')).title
  const links = [
    'pages/subPages/goods/index?id=305&type=3',
    'pages/mainPages/store/index?sid=2',
    'pagesA/merchantcustomization/merchantcustomization?sid=2',
    `pages/subPages/postDetails/postDetails?id=${post.id}`,
    `pages/subPages/bargin/barginDetail/barginDetail?bargin_id=${data.id}`,
    'pages/subPages/friendshelp/friendshelp?id=1',
    `pages/mainPages/headline/headlineDetail?headline_id=${article.id}`,
    'pagesA/hotelhomepage/Hoteldetails/Hoteldetails?hotelid=25',
    'pages/subPages2/lottery/lotteryIndex/lotteryIndex?id=1',
    'pages/subPages2/drawGame/drawGame?id=1'
  ]
  const cards = await Promise.all(links.map(cardOf))
  expect(cards.map(({ mpurl }) => mpurl)).toEqual(links)
  // Entries match the links by position, so a new link needs its title at the same place. The two
  // store pages expect the same name because both open store 2.
  expect(cards.map(({ title }) => title)).toEqual([
    expect.stringContaining('多肉葡萄'),
    '麦田烘焙',
    '麦田烘焙',
    post.content.slice(0, 30),
    expect.stringContaining('林小满'),
    expect.not.stringContaining(platform),
    article.title,
    '湖畔小院民宿',
    expect.not.stringContaining(platform),
    expect.not.stringContaining(platform)
  ])
  // A known route with an unknown store falls back to the platform's title instead of failing.
  expect((await cardOf('pages/mainPages/store/index?sid=none')).title).toBe(platform)
})

// The last row has an id that matches no goods, so the code must lead to the home page.
test.each([
  [6, '305', 'pages/subPages/goods/index?type=3&id=305&'],
  [7, '801', 'pages/subPages/goods/index?type=integral&id=801&'],
  [14, '901', 'pages/subPages2/coursegoods/coursegoods?id=901&'],
  [12, '514', 'pages/subPages2/phoneBook/logistics/logistics?id=514&'],
  [18, '114', 'pagesA/Dividetheredenvelope/Dividetheredenvelope?id=1&recordid=114&'],
  [3, 'none', 'pages/mainPages/index/index?']
])('the code of a poster of kind %i for %s leads to %s', async (type, id, page) => {
  const { url } = (await ask('', '&do=Poster', { type, id, bg_img: '' })).data
  // The poster's address is relative, so URL needs a base. toContain leaves room for the origin
  // before the page and the member's mid after head_id=.
  expect(new URL(url, 'http://local').searchParams.get('page')).toContain(`/#/${page}head_id=`)
})
