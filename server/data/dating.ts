/*
 * Builds the dating profiles that the world starts with and plays some activity on them.
 * `cityDating` joins each compact row with a member record, fills many remaining fields from the
 * row's position, and lets the row's last element override the result. `playDating` comes later:
 * it looks up members and profiles by id, so both must be in the world by then. Options are
 * numbered from 1, and profiles store those numbers as strings.
 */
import dayjs from 'dayjs'
import type { DatingProfile } from '@/features/dating/profile'
import { picture } from '../pictures'
import type { World } from '../world'
import { extendVip } from '../world/dating'
import { findListing, type Listing } from '../world/listings'
import { mark, visit } from '../world/marks'
import { memberOf } from '../world/people'
import { DAY, HOUR } from '../world/time'
import { cities, regionTree } from './cities'
import { districtOf } from './places'

/**
 * An option's id is its position plus one, so a new title belongs at the end: inserting one
 * earlier changes what stored ids mean. In `travel`, 已购车 has id 2, and `cityDating` compares with
 * that number to fill in `vehicle`. No option gets id 0, which is why the sixth profile can use
 * '0' for education and marital status without matching a title.
 */
const choices = (...titles: string[]) => titles.map((title, index) => ({ id: index + 1, title }))

/** Options of the profile's fields, by field name. */
export const datingOptions = {
  marital_status: choices('未婚', '离异', '丧偶'),
  education: choices('大专', '本科', '硕士及以上'),
  registered_residence_type: choices('本地城镇', '本地农村', '外地'),
  live: choices('已购房', '有房有贷', '租房', '与父母同住'),
  travel: choices('暂未购车', '已购车'),
  label: choices('爱旅行', '会做饭', '猫奴', '爱运动', '喜欢看书', '早睡早起', '周末宅家', '摄影', '喝茶', '看展')
}

/**
 * One HTML string without line breaks; each paragraph has its own tag.
 */
export const datingAgreement =
  '<p>湖畔同城的相亲服务只对年满 18 周岁的单身人士开放。</p><p>请如实填写个人信息，不要冒用他人的照片和身份。</p><p>联系方式默认隐藏，只有您同意公开、或会员主动查看后才会显示。</p><p>见面请选择公共场所，不要向任何人转账。</p>'

/** Plans that unlock profiles: for some days, or for a number of profiles. */
export const datingPlans = [
  { id: '1', name: '月度会员', days: 30, price: '39.00', old_price: '59.00', is_hot: 1 },
  { id: '2', name: '季度会员', days: 90, price: '99.00', old_price: '177.00', note: '平均每天 1.1 元' },
  { id: '3', name: '查看 5 位会员', uses: 5, price: '9.90', note: '次数长期有效' },
  { id: '4', name: '体验 1 次', uses: 1, price: '0.00', note: '每人限领一次' }
]

/**
 * Turns a position into the three region ids of the form. The district's name comes from
 * `districtOf`, and the id from the region tree, so both sources must spell names alike; a name
 * that is not in the tree gives an empty `current_area`.
 */
const district = (at: { lat: number; lng: number }) => {
  // Takes the first province, and below it the first city. That city has to be the same one as
  // `cities[0]`, or district names would be looked up in the wrong list.
  const [province] = regionTree
  const [city] = province!.area
  const name = districtOf(cities[0]!, at)
  return { current_province: province!.id, current_city: city!.id, current_area: city!.dist.find(one => one.name === name)?.id ?? '' }
}

/**
 * `live` and `travel` are ids from `datingOptions`: a `live` of 2 means 有房有贷. A `gneder` of 1
 * leads to 先生 and the men's range of height and weight, 2 to 女士 and the women's range.
 */
type Row = [id: string, mid: string, icons: string, gneder: 1 | 2, age: number, work: string, live: number, travel: number]

/**
 * The order matters beyond display. A row's index sets its date, birthday, height, weight, income,
 * labels and the surname in `realname`, so a row inserted in the middle changes all later
 * profiles. Append new rows, and extend the string of surnames with them.
 */
const rows: [...Row, introduce: string, more?: Partial<Omit<DatingProfile, 'mid'>>][] = [
  [
    '1',
    '26',
    'woman-teacher+books',
    2,
    27,
    '小学老师',
    2,
    1,
    '教二年级语文，放学后喜欢沿着运河散步。想找一个说话算数、愿意一起做晚饭的人。',
    { video: '/addons/videos/lake.webm' }
  ],
  [
    '2',
    '18',
    'man-technologist+running-shoe',
    1,
    31,
    '程序员',
    1,
    2,
    '写代码，也跑半马。不加班的晚上会去江边跑步，缺一个一起吃夜宵的人。',
    { is_open_contact: '2' }
  ],
  [
    '3',
    '29',
    'woman-artist+cat-face',
    2,
    29,
    '自由插画师',
    3,
    1,
    '养了两只猫，一只叫年糕，一只叫汤圆。',
    { is_open_base: '1', video: '/addons/videos/kitten.webm' }
  ],
  ['4', '30', 'man-cook+pot-of-food', 1, 33, '餐厅主厨', 1, 1, '做饭是工作，也是爱好。休息日可以点菜。'],
  [
    '5',
    '25',
    'woman-health-worker+stethoscope',
    2,
    30,
    '牙科医生',
    1,
    2,
    '工作日比较忙，周末的时间留给重要的人。',
    { is_open_base: '1', is_open_photo: '1' }
  ],
  ['6', '31', '', 1, 28, '', 3, 2, '', { height: '', weight: '', nation: '', education: '0', marital_status: '0' }],
  ['7', '32', 'woman-scientist+microscope', 2, 32, '实验室研究员', 1, 1, '研究植物的，能叫出路边大部分花的名字。', { is_open_base: '1' }],
  ['8', '28', 'man-pilot+airplane', 1, 34, '民航飞行员', 1, 2, '一半时间在天上，落地以后很会照顾人。'],
  ['9', '33', 'woman-singer+microphone', 2, 26, '音乐老师', 2, 1, '教钢琴和合唱，家里常年有音乐。'],
  ['10', '15', 'man-beard+hammer-and-wrench', 1, 36, '家具设计师', 1, 2, '自己的桌子椅子都是自己做的。', { marital_status: '2' }],
  ['11', '17', 'woman-cook+cookie', 2, 28, '烘焙店店员', 3, 1, '每天身上都有面包香。'],
  ['12', '34', 'man-student+books', 1, 25, '研究生', 4, 1, '明年毕业，打算留在杭州。'],
  [
    '13',
    '1',
    'woman-office-worker+croissant',
    2,
    29,
    '烘焙店店主',
    2,
    2,
    '开了一家小面包店，凌晨四点起床，晚上十点一定睡着。希望你也喜欢早晨。',
    { address: '信义坊步行街 17 号', lat: '30.3095', lng: '120.1412' }
  ],
  [
    '14',
    '0',
    'man-office-worker+potted-plant',
    1,
    35,
    '某三甲医院药剂科主管药师兼社区健康讲座志愿讲师',
    1,
    2,
    '替老同学的儿子登记：人稳重，话不多，顾家。',
    {
      falsename: '沉稳的药剂师先生（红娘代为登记，有意请联系红娘）'
    }
  ]
]

/** Dating profiles. Names and homes come from the member records. A matchmaker manages the last profile. */
export const cityDating = (world: World, start: number): Listing<'dating'>[] =>
  rows.map(([id, mid, icons, gneder, age, work, live, travel, introduce, more], index) => {
    // May be undefined, which is allowed here: the row's own `mid` still goes into the form, and
    // `realname` falls back to 方先生.
    const member = memberOf(world, mid)
    // Without a member record, member 12 stands in as owner and supplies the nickname, position
    // and phone number.
    const by = member ?? memberOf(world, '12')!
    const drawn = (...names: string[]) => names.map(name => picture(name, 600, 750, { of: by.nickname }))
    // 'woman-artist+cat-face' gives `own` 'woman-artist' and `hobby` 'cat-face'. An empty string
    // splits into one empty part, so `hobby` needs its default.
    const [own = '', hobby = ''] = icons.split('+')
    // Each third row, from the first, gets three photos, the others two. Row 1 yields
    // 'woman-teacher+books', 'books' and 'books+woman-teacher'. Without icons the list is empty,
    // and so is the cover, which is the first photo.
    const photo = icons ? drawn(icons, ...(index % 3 ? [hobby] : [hobby, `${hobby}+${own}`])) : []
    // Derived values stay in range by remainders. At index 5 the labels are 5, 8 and 12 % 10 = 2,
    // plus one each: '6', '9' and '3'; the steps 0, 3 and 7 never collide within ten labels. The
    // birthday goes back `age` years and then at least 3 days, so the stated age has been reached
    // at `start`. `more` is spread last and wins over everything before it, but the region ids
    // come from the owner's position and do not follow a `lat` or `lng` given there.
    return {
      id,
      kind: 'dating',
      by,
      at: start - (index + 1) * 2 * DAY - HOUR,
      state: 'shown',
      topUntil: ['1', '8'].includes(id) ? start + 5 * DAY : 0,
      stock: 0,
      sold: 0,
      form: {
        ...district(by.at),
        show_cover: '',
        photo_show: [],
        address: '',
        hometown_area: '',
        qq_number: '',
        video: '',
        tags: [],
        min_height: '',
        max_height: '',
        require_marital_status: '0',
        require_education: '0',
        is_open_contact: '1',
        falseavatar: '',
        falsename: '',
        mid,
        cover: photo[0] ?? '',
        photo,
        realname: member ? `${'何程叶黄白鹏林顾宋陈余周林'[index] ?? ''}${gneder === 1 ? '先生' : '女士'}` : '方先生',
        gneder: String(gneder),
        birth: String(
          dayjs(start)
            .subtract(age, 'year')
            .subtract(index * 17 + 3, 'day')
            .startOf('day')
            .unix()
        ),
        height: String(gneder === 1 ? 172 + ((index * 3) % 14) : 158 + ((index * 3) % 12)),
        weight: String(gneder === 1 ? 64 + index : 46 + index),
        nation: '汉',
        marital_status: '1',
        education: String((index % 3) + 1),
        work,
        income: `${8 + index}000`,
        live: String(live),
        travel: String(travel),
        vehicle: travel === 2 ? '家用轿车' : '',
        registered_residence_type: '1',
        hometown_province: '330000',
        hometown_city: '330200',
        lat: String(by.at.lat),
        lng: String(by.at.lng),
        phone: by.mobile,
        wechat_number: `hupan_${by.mid}${id}`,
        introduce,
        label_id: [0, 3, 7].map(step => String(((index + step) % 10) + 1)),
        min_age: String(age - 3),
        max_age: String(age + 5),
        require: index % 2 ? '' : '真诚、有耐心，愿意花时间慢慢了解。',
        is_open_base: '2',
        is_open_photo: '2',
        ...more
      }
    }
  })

/** Simulates visits, favourites and unlocked profiles. */
export function playDating(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const xiaoman = person('1')
  // A function rather than a stored value, so that the lookup happens when a scene runs.
  const profile = (id: string) => findListing(world, 'dating', id)
  ago(9 * DAY, () => {
    // The two forms of membership mirror `datingPlans`: a number of profiles, or a number of days.
    // They are granted at nine days, ahead of the visits placed two days back.
    extendVip(world, xiaoman, { uses: 2 })
    extendVip(world, person('28'), { days: 90 })
    extendVip(world, person('26'), { days: 30 })
  })
  // The index spaces the visits seven hours apart, from 7 hours ago for member 18 to 42 hours ago
  // for member 31, so the list runs from the latest visitor to the earliest.
  for (const [index, mid] of ['18', '30', '28', '15', '34', '31'].entries())
    ago((index + 1) * 7 * HOUR, () => {
      visit(world, person(mid), profile('13'))
      // Just the first two visitors, 18 and 30, also keep the profile as a favourite.
      if (index < 2) mark(world, 'collect', person(mid), profile('13'))
    })
  for (const id of ['8', '2', '5']) ago(2 * DAY, () => visit(world, xiaoman, profile(id)))
  // Same offset as the visits above and queued after them, so the favourite follows the visit to
  // profile 8.
  ago(2 * DAY, () => mark(world, 'collect', xiaoman, profile('8')))
}
