import { say } from '@/app/say'
import { isOn, listOf, type List } from '@/app/wire'
import type { StoreDetail, StorePapers } from './stores'

/** A tab on a store's page. Tabs with `content` show that content, the others load a list. */
export type StoreTab = { title?: string } & (
  | { panel: 'goods' | 'comment' | 'news' | 'recruit' }
  | { panel: 'album'; content?: List<string> }
  | { panel: 'text' | 'code'; content?: string | null }
  | { panel: 'papers'; content?: StorePapers | null }
)

export const panelNames = (): Record<StoreTab['panel'], string> => ({
  goods: say('商品列表', '상품순서'),
  comment: '商家评价',
  news: '商家动态',
  recruit: '商家招聘',
  album: '商品相册',
  text: '商家详情',
  code: '小程序二维码',
  papers: '商家资质'
})

/** The tabs by the server's type names. */
const panels: Record<string, (store: StoreDetail) => StoreTab> = {
  goods: () => ({ panel: 'goods' }),
  comment: () => ({ panel: 'comment' }),
  state: () => ({ panel: 'news' }),
  recruit: () => ({ panel: 'recruit' }),
  photo: ({ album }) => ({ panel: 'album', content: album }),
  detail: ({ introduction }) => ({ panel: 'text', content: introduction }),
  qrCode: ({ wxapp_qrcode }) => ({ panel: 'code', content: wxapp_qrcode }),
  certification: ({ moreinfo }) => ({ panel: 'papers', content: moreinfo })
}

/** The enabled tabs, in the server's order. Defaults to the goods tab. */
export function detailTabs(store: StoreDetail): StoreTab[] {
  const tabs = listOf(store.order)
    .filter(({ status, type }) => isOn(status) && panels[type])
    .map(({ type, title }) => ({ title, ...panels[type]!(store) }))
  return tabs.length ? tabs : [{ panel: 'goods' }]
}
