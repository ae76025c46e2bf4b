export interface NavItem {
  name: string
  icon: string
  url: string
}

const RIDES = 'pages/subPages2/hitchRide/'
const DIRECTORY = 'pages/subPages2/phoneBook/'

const directoryItems: NavItem[] = [
  { name: '首页', icon: 'icon-home', url: `${DIRECTORY}phoneBook` },
  { name: '分类', icon: 'icon-search_list_light', url: `${DIRECTORY}phoneClass/phoneClass` },
  { name: '入驻', icon: 'icon-tianjialeimu', url: `${DIRECTORY}enterForm/enterForm` },
  { name: '收藏', icon: 'icon-favor_light', url: `${DIRECTORY}yellowGoods/yellowGoods` },
  { name: '我的', icon: 'icon-wode', url: `${DIRECTORY}myGoods/myGoods` }
]

/** The ride items. `type` 1 looks for a car, anything else for passengers; the link bears its `index` unless the bar opened with type 1. */
export function rideItems(type: number, changed: boolean): NavItem[] {
  const query = type !== 1 ? '?index=2' : changed ? '?index=0' : ''
  return [
    { name: '首页', icon: 'icon-home', url: `${RIDES}index/index` },
    { name: type === 1 ? '人找车' : '车找人', icon: 'icon-tianjialeimu', url: `${RIDES}hitchSchedule/hitchSchedule${query}` },
    { name: '个人中心', icon: 'icon-wode', url: `${RIDES}personalCenter/personalCenter` }
  ]
}

export const navItems = (page: string, type: number, changed: boolean) => (page === 'hitch' ? rideItems(type, changed) : directoryItems)

/** Ride pages name the publishing item by what it does. */
export const isChecked = ({ name }: NavItem, checked: string) =>
  name === checked || (checked === '发布行程' && (name === '人找车' || name === '车找人'))
