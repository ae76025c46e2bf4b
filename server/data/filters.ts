/*
 * Builds one record that maps a kind of list to the contents of its filter bar. In an entry, `top`
 * names the tabs, and a tab's `subscript` is the key under which the same entry keeps that tab's
 * options; tabs such as `area` come without options here. Categories from several sources are
 * reshaped to a common form with a name and a nested `list`, led by a 全部 choice. The tables are
 * put together once, when the module loads.
 */
import type { FilterRecord } from '@/app/records'
import type { Served } from '../feature'
import { homemakingCategories } from '../world/homemaking'
import { articleCategories } from './articles'
import { cardTrades } from './businessCards'
import { jobLabels } from './jobLabels'
import { postCategories } from './posts'
import { storeCategories, storeOrders } from './storeCards'

type Entry = [subscript: string, title: string]
/**
 * The `subscript` has to be spelled exactly like the key holding the options, so `gneder` must be
 * changed in both places or in neither. Every tab gets status 1.
 */
const tabs = (...entries: Entry[]) => entries.map(([subscript, title]) => ({ title, subscript, status: 1 }))
/**
 * The value is the position counted from 1, so options('全部', '男', '女') gives 男 the value '2'.
 * Inserting or reordering titles therefore changes what a choice sends. Lists that count from 0
 * write their values themselves.
 */
const options = (...titles: string[]) => titles.map((title, index) => ({ title, val: String(index + 1) }))

/**
 * Kinds 2 and 5 use this very object, so a change reaches both. Kind 3 picks some of its classes
 * by name and copies them with an empty `list`, which leaves the shared ones intact.
 */
const shopping = {
  top: tabs(['area', '全城'], ['class', '分类'], ['orders', '智能排序']),
  class: [{ cate_one: '0', name: '全部', list: [] }, ...storeCategories],
  orders: storeOrders
}

/** Options of the filter bars, by kind of list. */
export const filters: Record<string, Served<FilterRecord>> = {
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
    class: [
      { cate_one: '0', name: '全部', list: [] },
      ...cardTrades.map(({ id, name, childrens }) => ({
        cate_one: id,
        name,
        list: [{ id: '0', name: '全部' }, ...childrens].map(two => ({ cate_two: two.id, name: two.name }))
      }))
    ],
    orders: options('最新加入', '人气最高', '离我最近')
  },
  5: shopping,
  9: {
    top: tabs(['sort', '排序'], ['gneder', '性别'], ['nwe_area', '地区'], ['education', '学历'], ['get_type', '会员类型']),
    sort: options('最新加入', '离我最近', '人气最高'),
    gneder: options('全部', '男', '女'),
    education: options('大专', '本科', '硕士及以上'),
    get_type: options('有视频')
  },
  recruit: {
    top: tabs(
      ['industry', '职位'],
      ['area', '全城'],
      ['orders', '排序'],
      ['job_type', '工作类型'],
      ['education_label_id', '学历要求'],
      ['experience_label_id', '工作经验']
    ),
    orders: options('最新发布', '浏览最多'),
    job_type: options('全职', '兼职', '副业', '寒暑假工'),
    education_label_id: options(...jobLabels.education),
    experience_label_id: options(...jobLabels.experience)
  },
  housekeep: {
    top: tabs(['area', '全城'], ['class', '分类'], ['orders', '智能排序']),
    class: [
      { cate_one: '0', name: '全部', list: [] },
      ...homemakingCategories.map(({ id, title, list }) => ({
        cate_one: id,
        name: title,
        list: list.map(kind => ({ cate_two: kind.id, name: kind.title }))
      }))
    ],
    orders: options('智能排序', '离我最近')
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
