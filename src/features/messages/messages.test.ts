/*
 * Checks the path of a chat message: merging pages by id, converting typed text to HTML and
 * received HTML back to text and pictures, reading a goods link, and matching outgoing messages
 * with the server's copies. Conversions are mostly tested as round trips, so the exact HTML in
 * between is not fixed.
 */
import { expect, test } from 'vitest'
import { emojiHtml, topicHtml } from './emoji'
import { chatPieces, linkedItem, mediaAddress, mergeMessages, hasSameContent, type ChatMessage } from './messages'
import { findArrived, type Outgoing } from './outbox'

/**
 * By default the content equals the id, and `is_my` '0' marks the message as sent from this side.
 */
const said = (id: number, content = `${id}`, is_my = '0'): ChatMessage => ({ id: String(id), type: '0', is_my, content })
const list = (...ids: number[]) => ids.map(id => said(id))
const ids = (messages: ChatMessage[]) => messages.map(({ id }) => id).join(' ')

// In the last case, 3 and 1 are already shown and keep their places. The insertion point follows
// the last known message, here 1, so 4 lands directly behind it.
test.each([
  ['new messages at the end', [1, 2], 'after', [2, 3], '1 2 3'],
  ['the first page', [], 'after', [1, 2], '1 2'],
  ['older messages, some already shown', [4, 5], 'before', [2, 3, 4], '2 3 4 5'],
  ['older messages, none already shown', [4, 5], 'before', [2, 3], '2 3 4 5'],
  ['an older message that moved onto the newest page after a deletion', [2, 4], 'after', [1, 2, 4], '1 2 4'],
  ['no duplicates, even if the order differs', [1, 2, 3], 'after', [3, 1, 4], '1 4 2 3']
] as const)('merging pages: %s', (_, shown, where, page, merged) => {
  expect(ids(mergeMessages(list(...shown), list(...page), where))).toBe(merged)
})

// Only known emoji names become pictures. Typed markup and entities such as "&lt;" must come back
// literally.
test.each([
  ['你好[微笑]', ['你好', { picture: '/img/emoji/100.gif' }]],
  ['[礼物]', [{ picture: '/img/emoji/177.gif' }]],
  ['[[微笑] [没有]', ['[', { picture: '/img/emoji/100.gif' }, ' [没有]']],
  ['1<2 && 3>2 &lt;', ['1<2 && 3>2 &lt;']],
  ['<img src=x onerror=alert(1)>\n下一行', ['<img src=x onerror=alert(1)>\n下一行']]
])('typed text survives the conversion to HTML: %s', (typed, pieces) => {
  expect(chatPieces(emojiHtml(typed, '/img/'))).toEqual(pieces)
})

// Unescaped, "&para" in the link would be read as "¶". Pictures with a refused address leave no
// piece behind, and a DIV starts a new line only after earlier content.
test.each([
  ['价格<100 & 包邮', ['价格<100 & 包邮']],
  ['https://a.cn/?id=1&timestamp=17&param=2', ['https://a.cn/?id=1&timestamp=17&param=2']],
  ['<script>alert(1)</script>', ['<script>alert(1)</script>']],
  ['<b onclick=alert(1)>点我</b>', ['<b onclick=alert(1)>点我</b>']],
  ['<img src="javascript:alert(1)"><img src="data:image/svg+xml,x">好', ['好']],
  ['一<br>二<div>三</div>', ['一\n二\n三']]
])('received HTML is reduced to text and pictures: %s', (content, pieces) => {
  expect(chatPieces(content)).toEqual(pieces)
})

test.each([
  ['https://a.cn/1.jpg', 'https://a.cn/1.jpg'],
  ['/uploads/1.jpg', '/uploads/1.jpg'],
  ['javascript:alert(1)', ''],
  ['data:text/html,x', '']
])('media load only from web addresses: %s', (address, shown) => {
  expect(mediaAddress(address)).toBe(shown)
})

test('only links to goods are shown as goods cards', () => {
  const goods = { title: '面包', price: '¥9.90', picture: '/a.svg?w=6&h=6', link: 'pages/subPages/goods/index?id=102&type=1' }
  expect(linkedItem(chatPieces(topicHtml(goods)))).toEqual({
    page: goods.link,
    kind: '商品',
    title: '面包',
    note: '¥9.90',
    picture: goods.picture
  })
  // The text has a "#/" link, but its route is neither the goods page nor a gift.
  expect(linkedItem(['看 https://city.cn/#/pages/subPages/webview/webview?urlsrc=https://else.cn'])).toBeUndefined()
})

const sent = (key: number, content: string, after: number, state: Outgoing['state'] = 'unsure'): Outgoing => ({
  key,
  type: 0,
  content,
  text: content,
  state,
  after
})

// Both sides reduce to "0 a<b100.gif": whitespace is dropped, and of a picture only the file name
// counts.
test('a message is recognised even if the server rewrites its HTML', () => {
  expect(
    hasSameContent(
      { type: '0', content: emojiHtml('a<b\n[微笑]', '/img/') },
      { type: '0', content: 'a&lt;b<br><img src="https://cdn.cn/emoji/100.gif">' }
    )
  ).toBe(true)
})

// In the third case, copy 6 matches message 1 and raises `after` of both messages from 5 to 6, so
// message 2 finds no copy. In the fourth, message 2 then takes copy 7.
test.each([
  ['an earlier message with the same text is not its copy', [said(5, '好')], [sent(1, '好', 5)], []],
  ['the same text from the other party is not its copy', [said(6, '好', '1')], [sent(1, '好', 5)], []],
  ['one of two equal messages arrived', [said(6, '好')], [sent(1, '好', 5), sent(2, '好', 5)], [1]],
  ['both of two equal messages arrived', [said(6, '好'), said(7, '好')], [sent(1, '好', 5), sent(2, '好', 5)], [1, 2]]
])('%s', (_, messages, outgoing, arrived) => {
  expect(findArrived(outgoing, messages).map(({ key }) => key)).toEqual(arrived)
  // A matched copy is not matched again by the remaining messages.
  expect(
    findArrived(
      outgoing.filter(({ key }) => !(arrived as number[]).includes(key)),
      messages
    )
  ).toEqual([])
})
