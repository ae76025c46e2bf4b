import type { FilterRecord } from '@/app/records'
import { articleCategories } from './articles'
import { cardTrades } from './directory'
import { postCategories } from './posts'
import { storeCategories, storeOrders } from './storeCards'

type Entry = [subscript: string, title: string]
const tabs = (...entries: Entry[]) => entries.map(([subscript, title]) => ({ title, subscript, status: 1 }))
const options = (...titles: string[]) => titles.map((title, index) => ({ title, val: String(index + 1) }))
const categories = (...names: string[]) =>
  names.map((name, index) => ({ id: String(index + 1), cate_one: String(index + 1), name, title: name, list: [] }))

const shopping = {
  top: tabs(['area', '全城'], ['class', '分类'], ['orders', '智能排序']),
  class: [{ cate_one: '0', name: '全部', list: [] }, ...storeCategories],
  orders: storeOrders
}

/** What the filter bars offer, by the kind of list that they stand above. */
export const filters: Record<string, FilterRecord> = {
  1: {
    top: tabs(['area', '全城'], ['class', '分类'], ['orders', '最新发布']),
    class: [{ id: '0', title: '全部', children: [] }, ...postCategories].map(({ children, ...category }) => ({
      ...category,
      name: category.title,
      list: children.map(child => ({ ...child, name: child.title }))
    })),
    orders: ['发帖时间', '浏览数量', '分享数量', '点赞数量'].map((title, index) => ({ title, val: String(index) }))
  },
  2: shopping,
  3: {
    top: tabs(['class', '分类'], ['orders', '综合排序']),
    class: shopping.class.filter(({ name }) => /全部|美食|甜品|休闲|生活/.test(name)).map(trade => ({ ...trade, list: [] })),
    orders: options('综合排序', '兑换最多', '积分从低到高')
  },
  4: {
    top: tabs(['area', '地区'], ['class', '行业'], ['orders', '排序']),
    class: categories(...cardTrades),
    orders: options('最新加入', '人气最高', '离我最近')
  },
  5: shopping,
  9: {
    top: [...tabs(['sort', '排序'], ['gneder', '性别'], ['nwe_area', '地区']), { title: '学历', subscript: 'education', status: 1 }],
    sort: options('最新加入', '离我最近', '人气最高'),
    gneder: options('全部', '男', '女'),
    education: options('大专', '本科', '硕士及以上')
  },
  文章头条: {
    top: tabs(['class', '分类'], ['orders', '排序']),
    class: [{ id: '0', name: '全部', list: [] }, ...articleCategories],
    orders: [
      { title: '最新发布', val: '0' },
      { title: '最多阅读', val: '1' },
      { title: '最多点赞', val: '2' }
    ]
  }
}

const trades: Record<string, Record<string, string[]>> = {
  餐饮: { 后厨: ['厨师长', '炒锅师傅', '切配', '面点师'], 前厅: ['店长', '服务员', '收银员'] },
  互联网: { 技术: ['前端工程师', '后端工程师', '测试工程师'], 运营: ['内容运营', '用户运营', '客服'] },
  零售和配送: { 门店: ['导购', '理货员'], 配送: ['骑手', '货车司机'] }
}

/** Industries, their branches and the positions under them: the level asked for, below `pid`. */
export function industries(level: number, pid = '') {
  const [industry = '', branch = ''] = pid.split('-').map(Number)
  const [, branches = {}] = Object.entries(trades)[Number(industry)] ?? []
  const names = level === 1 ? Object.keys(trades) : level === 2 ? Object.keys(branches) : (Object.values(branches)[Number(branch)] ?? [])
  return names.map((title, index) => ({ id: level === 1 ? String(index) : `${pid}-${index}`, title }))
}
