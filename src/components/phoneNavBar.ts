import type { Route } from '@/routes'

export interface NavItem {
  name: string
  icon: string
  route: Route
  query?: { index: number }
}

const directoryItems: NavItem[] = [
  { name: '首页', icon: 'wap-home-o', route: 'pages/subPages2/phoneBook/phoneBook' },
  { name: '分类', icon: 'search', route: 'pages/subPages2/phoneBook/phoneClass/phoneClass' },
  { name: '入驻', icon: 'add-o', route: 'pages/subPages2/phoneBook/enterForm/enterForm' },
  { name: '收藏', icon: 'star-o', route: 'pages/subPages2/phoneBook/yellowGoods/yellowGoods' },
  { name: '我的', icon: 'user-o', route: 'pages/subPages2/phoneBook/myGoods/myGoods' }
]

/** The ride items. `type` 1 looks for a car, anything else for passengers; the link bears its `index` unless the bar opened with type 1. */
export function rideItems(type: number, changed: boolean): NavItem[] {
  const query = type !== 1 ? { index: 2 } : changed ? { index: 0 } : undefined
  return [
    { name: '首页', icon: 'wap-home-o', route: 'pages/subPages2/hitchRide/index/index' },
    {
      name: type === 1 ? '人找车' : '车找人',
      icon: 'add-o',
      route: 'pages/subPages2/hitchRide/hitchSchedule/hitchSchedule',
      query
    },
    { name: '个人中心', icon: 'user-o', route: 'pages/subPages2/hitchRide/personalCenter/personalCenter' }
  ]
}

export const navItems = (page: string, type: number, changed: boolean) => (page === 'hitch' ? rideItems(type, changed) : directoryItems)

/** Ride pages name the publishing item by what it does. */
export const isChecked = ({ name }: NavItem, checked: string) =>
  name === checked || (checked === '发布行程' && (name === '人找车' || name === '车找人'))
