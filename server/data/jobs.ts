import { picture } from '../pictures'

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
const person = (name: string, icon: string) => ({ name, logo: picture(icon, 200, 200), is_authentication: '0' })

const job = (
  id: string,
  title: string,
  salary: string,
  region: string,
  release_time: string,
  release: object,
  welfare_list: string[] = [],
  is_top = '0'
) => ({ id, title, salary, region, release_time, release, welfare_list, is_top })

export const jobs = [
  job('1', '早班面包师', '7000-9000 元', '拱墅区', '今天', companyOf('2'), ['包吃', '五险一金', '月休 6 天', '节日福利'], '1'),
  job('2', '周末传菜员（兼职）', '25 元/时', '西湖区', '今天', companyOf('1'), ['日结', '包餐']),
  job(
    '3',
    '接送孩子放学并辅导一小时作业，家住翠苑附近优先，长期稳定',
    '80 元/天',
    '西湖区',
    '昨天',
    person('林女士', 'woman-office-worker')
  ),
  job('4', '健身教练', '10000-15000 元', '上城区', '昨天', companyOf('9'), ['提成高', '免费培训']),
  job(
    '5',
    '火锅店储备店长（湖滨、滨江、下沙多店可选，提供住宿）',
    '9000-13000 元',
    '上城区',
    '2 天前',
    companyOf('3'),
    ['包吃住', '五险一金', '年终奖', '带薪年假', '晋升快'],
    '1'
  ),
  job('6', '收银员', '4800-5500 元', '上城区', '2 天前', companyOf('3'), ['包吃住']),
  job('7', '服装店看店', '面议', '萧山区', '3 天前', person('陈先生', 'man-farmer'), ['时间自由']),
  job('8', '后厨学徒', '4500 元', '西湖区', '3 天前', companyOf('1'), ['包吃住', '师傅带教']),
  job('9', '裱花师', '8000-12000 元', '拱墅区', '4 天前', companyOf('2'), ['五险一金']),
  job('10', '切配工', '6000 元', '西湖区', '5 天前', companyOf('1')),
  job('11', '火锅店服务员', '5500-7000 元', '上城区', '5 天前', companyOf('3'), ['包吃住', '小费']),
  job('12', '遛狗伙伴', '40 元/次', '滨江区', '6 天前', person('阿May', 'woman-artist'))
]

const resume = (
  id: string,
  name: string,
  icon: string,
  salary: string,
  age: number,
  experience: string,
  education: string,
  expect_position_list: string[],
  city: string
) => ({ id, name, avatar: icon && picture(icon, 200, 200), salary, age, experience, education, expect_position_list, city })

export const resumes = [
  resume('1', '何婉清', 'woman-teacher', '6000-8000 元', 28, '3-5 年', '本科', ['行政专员', '前台'], '杭州市'),
  resume('2', '赵铁柱', 'man-mechanic', '8000-10000 元', 35, '10 年以上', '中专', ['汽修技师', '电工', '设备维护与保养工程师'], '杭州市'),
  resume('3', '司马晴', '', '面议', 22, '应届', '大专', ['新媒体运营'], '绍兴市')
]
