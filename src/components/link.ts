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

function clickOnEnter(event: KeyboardEvent) {
  // Buttons inside the card handle their own keys.
  if (event.key === 'Enter' && event.target === event.currentTarget) (event.currentTarget as HTMLElement).click()
}

function markAsLink(element: HTMLElement, isLink: boolean) {
  element.onkeydown = isLink ? clickOnEnter : null
  if (isLink) {
    element.setAttribute('role', 'link')
    element.setAttribute('tabindex', '0')
  } else {
    element.removeAttribute('role')
    element.removeAttribute('tabindex')
  }
}

/** Makes a card with an `@click` a link for screen readers and keyboards, unless the value is false: `<article v-link @click="open">`. */
export const vLink: Directive<HTMLElement, boolean | undefined> = (card, { value = true }) => markAsLink(card, value)

/**
 * Makes a picture a link for screen readers and keyboards. Without an `alt` text, the picture is named after the linked page.
 *   <img v-picture-link="item.link" :src="item.img" alt="" @click="navigationTo({ url: item.link ?? '' })" />
 */
export const vPictureLink: Directive<HTMLElement, string | null | undefined> = (picture, { value: link }) => {
  markAsLink(picture, !!link)
  const isNamed = picture.textContent.trim() || picture.getAttribute('alt')
  if (link && !isNamed) picture.setAttribute('aria-label', linkTitle(link))
  else picture.removeAttribute('aria-label')
}
