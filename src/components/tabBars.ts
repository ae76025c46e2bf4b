import type { BottomMenuData, BottomMenuItem } from '@/app/records'
import type { PageQuery } from '@/platform/pages'

declare module '@/platform/storage' {
  interface StoredRecords {
    /** What each kind of page showed last: its bar stands at once while the menu is asked for anew. */
    lastMenus: Record<string, BottomMenuData>
  }
}

const DESIGNED = 'pages/mainPages/index/diypage'

function splitLink(link: string) {
  const [route = '', search = ''] = link.split('?')
  return { route, query: new URLSearchParams(search) }
}

/** The item that leads to this page. Designed pages share one route and differ by type and id. */
export function activeItem(items: BottomMenuItem[], page: { route: string; query: PageQuery }): BottomMenuItem | undefined {
  return items.find(item => {
    const { route, query } = splitLink(item.linkurl ?? '')
    if (route !== page.route) return false
    return route !== DESIGNED || ['type', 'id'].every(key => (query.get(key) ?? '') === (page.query[key] ?? ''))
  })
}
