/*
 * Checks what survives a round trip through the rich text editor: HTML goes in through
 * `createRichEditor`, is edited by commands and comes out through `html()`. `edit` keeps the
 * current editor in `rich`, so that it can be destroyed after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { createRichEditor } from './richEditor'

let rich: ReturnType<typeof createRichEditor>
const edit = (html: string) => (rich = createRichEditor(document.createElement('div'), html, () => {}))
afterEach(() => rich.editor.destroy())

test.each([
  ['alignment and colour', '<p style="text-align: center"><span style="color: red">虾仁</span></p>', ['text-align: center', 'color: red']],
  [
    'a sized picture inside a line',
    '<p>看<img src="https://a.test/1.png" style="width: 50%">图</p>',
    ['看<img', 'https://a.test/1.png', 'width: 50%']
  ],
  ['a table', '<table><tbody><tr><td>虾仁</td><td>88 元</td></tr></tbody></table>', ['<table', '88 元', '</td>']],
  [
    'a video and an embedded page',
    '<video src="https://a.test/v.mp4"></video><iframe src="https://a.test/v"></iframe>',
    ['<video', 'v.mp4', '<iframe', 'https://a.test/v"']
  ]
])('%s is kept when other text is edited', (_, html, kept) => {
  edit(`<p>旧</p>${html}`)
  // Position 0 lies before the first paragraph and 1 at the start of its text, so 旧 becomes 新旧.
  // The edit leaves the markup under test alone.
  rich.editor.commands.insertContentAt(1, '新')
  const text = rich.html()
  expect(text).toContain('新旧')
  for (const piece of kept) expect(text).toContain(piece)
})

test('the saved text contains no scripts', () => {
  edit('<p onclick="x()">甲</p><script>x()</script>')
  // Inserted content doesn't pass through the `sanitise` call that the initial HTML gets, so this
  // covers what the extensions themselves let out.
  rich.editor.commands.insertContent(
    '<img src="https://a.test/1.png" onerror="x()"><a href="javascript:x()">乙</a><iframe src="javascript:x()"></iframe>'
  )
  expect(rich.html()).toContain('甲')
  expect(rich.html()).not.toContain('x()')
})

test('a cleared text is saved as an empty string', () => {
  edit('<p>旧</p>')
  rich.editor.commands.clearContent()
  // An empty document still holds a paragraph, so its plain HTML would not be an empty string.
  expect(rich.html()).toBe('')
})
