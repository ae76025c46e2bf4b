import type { Directive } from 'vue'
import { parseQuery, titleOfRoute } from '@/platform/pages'

/** Titles of the designed pages, by type. They share one route, so the route alone gives no title. */
const designedTitles: Record<string, string> = {
  3: '限时抢购',
  4: '团购',
  5: '优惠券',
  6: '拼团',
  7: '砍价',
  9: '同城信息',
  13: '同城名片',
  14: '同城活动',
  16: '同城相亲',
  18: '家政服务',
  20: '房产'
}

/** The name for screen readers of a picture with this link. */
export function linkTitle(link?: string | null) {
  const [route = '', query = ''] = (link ?? '').trim().replace(/^\/+/, '').split('?')
  const title = route === 'pages/mainPages/index/diypage' ? designedTitles[parseQuery(query).type ?? ''] : titleOfRoute(route)
  return title || '图片链接'
}

function setRole(element: HTMLElement, role: 'link' | 'button' | false) {
  if (role) {
    element.setAttribute('role', role)
    element.setAttribute('tabindex', '0')
  } else {
    element.removeAttribute('role')
    element.removeAttribute('tabindex')
  }
}

/** The text or the description that a picture has already. */
const nameOf = (picture: HTMLElement) => picture.textContent.trim() || picture.getAttribute('alt')

/** Makes a card with an `@click` a link for screen readers and keyboards, unless the value is false: `<article v-link @click="open">`. */
export const vLink: Directive<HTMLElement, boolean | undefined> = (card, { value = true }) => setRole(card, value && 'link')

/**
 * Makes a picture a link for screen readers and keyboards. Without an `alt` text, the picture is named after the linked page.
 *   <img v-picture-link="item.link" :src="item.img" alt="" @click="navigationTo({ url: item.link ?? '' })" />
 */
export const vPictureLink: Directive<HTMLElement, string | null | undefined> = (picture, { value: link }) => {
  setRole(picture, !!link && 'link')
  if (link && !nameOf(picture)) picture.setAttribute('aria-label', linkTitle(link))
  else picture.removeAttribute('aria-label')
}

/** Makes a picture that a tap enlarges a button, unless the value is false: `<img v-enlarge :src="url" alt="" @click="previewImages([url])">`. */
export const vEnlarge: Directive<HTMLElement, boolean | undefined> = (picture, { value = true }) => {
  setRole(picture, value && 'button')
  if (value && !nameOf(picture)) picture.setAttribute('aria-label', '查看图片')
  else picture.removeAttribute('aria-label')
}
