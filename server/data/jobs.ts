import { picture } from '../pictures'
import type { World } from '../world'
import type { Listing } from '../world/listings'
import { memberOf } from '../world/people'
import { DAY, HOUR } from '../world/time'

const company = (
  id: string,
  storename: string,
  icon: string,
  nature: string,
  scale: string,
  industry: string,
  area: string,
  release_recruit: number
) => ({ id, storename, logo: icon && picture(icon, 200, 200), nature, scale, industry, area, release_recruit })

export const companies = [
  company('1', '阿婆家常菜', 'curry-rice', '个体', '20-50 人', '餐饮', '西湖区', 3),
  company('2', '麦田烘焙', 'croissant', '民营', '20-50 人', '食品', '拱墅区', 2),
  company('9', '悦动健身（钱江新城）', 'person-lifting-weights', '民营', '50-100 人', '运动健身', '上城区', 1),
  company('10', '毛孩子宠物医院', 'dog-face', '民营', '20 人以下', '宠物医疗', '拱墅区', 0),
  company('3', '山城老灶火锅连锁餐饮管理有限公司湖滨分公司', '', '民营', '100-500 人', '餐饮连锁', '上城区', 6)
]

const companyOf = (id: string) => {
  const { storename: name, logo, nature, scale, industry } = companies.find(one => one.id === id)!
  return { name, logo, nature, scale, industry, is_authentication: '1' }
}
type Row = [
  title: string,
  salary: string,
  region: string,
  days: number,
  /** The company, or the member who looks for help. */ by: { company: string } | { mid: string },
  welfare_list?: string[],
  isTop?: boolean
]

const rows: Row[] = [
  ['早班面包师', '7000-9000 元', '拱墅区', 0, { company: '2' }, ['包吃', '五险一金', '月休 6 天', '节日福利'], true],
  ['周末传菜员（兼职）', '25 元/时', '西湖区', 0, { company: '1' }, ['日结', '包餐']],
  ['接送孩子放学并辅导一小时作业，家住翠苑附近优先，长期稳定', '80 元/天', '西湖区', 1, { mid: '14' }],
  ['健身教练', '10000-15000 元', '上城区', 1, { company: '9' }, ['提成高', '免费培训']],
  [
    '火锅店储备店长（湖滨、滨江、下沙多店可选，提供住宿）',
    '9000-13000 元',
    '上城区',
    2,
    { company: '3' },
    ['包吃住', '五险一金', '年终奖', '带薪年假', '晋升快'],
    true
  ],
  ['收银员', '4800-5500 元', '上城区', 2, { company: '3' }, ['包吃住']],
  ['服装店看店', '面议', '萧山区', 3, { mid: '31' }, ['时间自由']],
  ['后厨学徒', '4500 元', '西湖区', 3, { company: '1' }, ['包吃住', '师傅带教']],
  ['裱花师', '8000-12000 元', '拱墅区', 4, { company: '2' }, ['五险一金']],
  ['切配工', '6000 元', '西湖区', 5, { company: '1' }],
  ['火锅店服务员', '5500-7000 元', '上城区', 5, { company: '3' }, ['包吃住', '小费']],
  ['遛狗伙伴', '40 元/次', '滨江区', 6, { mid: '3' }]
]

/** The jobs as they stand when the city begins. Those of 麦田烘焙 are its owner's. */
export const cityJobs = (world: World, start: number): Listing<'job'>[] =>
  rows.map(([title, salary, region, days, by, welfare_list = [], isTop], index) => {
    const member = memberOf(world, 'mid' in by ? by.mid : by.company === '2' ? '1' : '')
    return {
      id: String(index + 1),
      kind: 'job',
      by: member,
      at: start - days * DAY - HOUR,
      state: 'shown',
      topUntil: isTop ? start + 3 * DAY : 0,
      stock: 0,
      sold: 0,
      form: {
        title,
        salary,
        region,
        welfare_list,
        release_sid: 'company' in by ? by.company : undefined,
        release: 'company' in by ? companyOf(by.company) : { name: member!.nickname, logo: member!.avatar, is_authentication: '0' }
      }
    }
  })

const resume = (
  id: string,
  name: string,
  icon: string,
  salary: string,
  age: number,
  experience: string,
  education: string,
  expect_position_list: string[],
  city: string,
  mid = ''
) => ({ mid, id, name, avatar: icon && picture(icon, 200, 200), salary, age, experience, education, expect_position_list, city })

export const resumes = [
  resume('1', '何婉清', 'woman-teacher', '6000-8000 元', 28, '3-5 年', '本科', ['行政专员', '前台'], '杭州市'),
  resume('2', '赵铁柱', 'man-mechanic', '8000-10000 元', 35, '10 年以上', '中专', ['汽修技师', '电工', '设备维护与保养工程师'], '杭州市'),
  resume('3', '司马晴', '', '面议', 22, '应届', '大专', ['新媒体运营'], '绍兴市'),
  resume('4', '林小满', 'woman-office-worker', '200 元/小时', 29, '5-10 年', '本科', ['烘焙讲师', '活动策划'], '杭州市', '1')
]
