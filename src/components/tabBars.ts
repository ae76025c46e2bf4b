import type { BottomMenuData, BottomMenuItem } from '@/app/records'
import type { PageQuery } from '@/platform/pages'

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The last menu of each kind of page. It is shown at once while the menu is requested again. */
    lastMenus: Record<string, BottomMenuData>
  }
}

const DESIGNED = 'pages/mainPages/index/diypage'

function splitLink(link: string) {
  const [route = '', search = ''] = link.split('?')
  return { route, query: new URLSearchParams(search) }
}

/** The menu item of the current page. Designed pages share one route, so their type and id are compared too. */
export function activeItem(items: BottomMenuItem[], page: { route: string; query: PageQuery }): BottomMenuItem | undefined {
  return items.find(item => {
    const { route, query } = splitLink(item.linkurl ?? '')
    if (route !== page.route) return false
    return route !== DESIGNED || ['type', 'id'].every(key => (query.get(key) ?? '') === (page.query[key] ?? ''))
  })
}
