import type { Directive } from 'vue'
import { parseQuery, titleOfRoute } from '@/platform/pages'

/** Pages that the server designs get their title with their content, so a link names them by their type. */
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

/** Names a picture that opens this link, for screen readers. */
export function linkTitle(link?: string | null) {
  const [route = '', query = ''] = (link ?? '').trim().replace(/^\/+/, '').split('?')
  const title = route === 'pages/mainPages/index/diypage' ? designedTitles[parseQuery(query).type ?? ''] : titleOfRoute(route)
  return title || '图片链接'
}

function clickOnEnter(event: KeyboardEvent) {
  // Buttons inside a card answer for themselves.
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

/** Makes a card with an `@click` a link for screen readers and keyboards, unless its value is false: `<article v-link @click="open">`. */
export const vLink: Directive<HTMLElement, boolean | undefined> = (card, { value = true }) => markAsLink(card, value)

/**
 * The same for a picture, with the link that its `@click` opens. Without a text of its own it is named by that page.
 *   <img v-picture-link="item.link" :src="item.img" alt="" @click="navigationTo({ url: item.link ?? '' })" />
 */
export const vPictureLink: Directive<HTMLElement, string | null | undefined> = (picture, { value: link }) => {
  markAsLink(picture, !!link)
  const isNamed = picture.textContent.trim() || picture.getAttribute('alt')
  if (link && !isNamed) picture.setAttribute('aria-label', linkTitle(link))
  else picture.removeAttribute('aria-label')
}
