/*
 * Checks the names that picture links get for screen readers, and that the directive adds and
 * removes its attributes as the link changes.
 */
import { mount } from '@vue/test-utils'
import { expect, it, test } from 'vitest'
import { h, withDirectives } from 'vue'
import { linkTitle, vPictureLink } from './link'

// `type=14` names a page only within the app's own path. The same query on a web address gives the
// general name.
test.each([
  ['pages/mainPages/store/list', '商户列表'],
  ['/pages/mainPages/store/index?sid=2', '商铺详情'],
  ['pages/mainPages/index/diypage?type=14&aid=1', '同城活动'],
  ['https://example.com/?type=14', '图片链接'],
  [null, '图片链接']
])('a picture with the link %s is named %s', (link, title) => expect(linkTitle(link)).toBe(title))

it('a picture without a link is not marked as a link', async () => {
  const picture = mount({
    props: ['link'],
    render(this: { link: string }) {
      return withDirectives(h('img', { alt: '' }), [[vPictureLink, this.link]])
    }
  })
  expect(picture.attributes()).toEqual({ alt: '' })
  await picture.setProps({ link: 'pages/mainPages/store/list' })
  expect(picture.attributes()).toMatchObject({ role: 'link', 'aria-label': '商户列表' })
  await picture.setProps({ link: '' })
  // An emptied link must remove both `role` and `aria-label` again, not just blank them.
  expect(picture.attributes()).toEqual({ alt: '' })
})
