/*
 * Supplies the home services of a new world and then plays out a history of orders and reviews on
 * them. Two tables of rows become listings, first the providers, then the services, each with
 * defaults that a row can override. `playHomemaking` looks the services up again by id, so the
 * listings, the members and the first two addresses must be in the world before it runs. It hands
 * its scenes to `ago`, each with its distance in time.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { requestRefund } from '../world/afterSales'
import { comment } from '../world/comments'
import { orderVisit, type Provider, type Service, type ServiceForm } from '../world/homemaking'
import { findListing, type ListingState } from '../world/listings'
import { end, finish, pay, type Order } from '../world/orders'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR, MINUTE } from '../world/time'

type ProviderRow = [
  id: string,
  mid: string,
  name: string,
  address: string,
  catearray: string[],
  region: string[],
  more?: Partial<Provider['form']> & { state?: ListingState; reason?: string }
]
/**
 * Makes one wide picture for each argument; an argument can join several icon names with "+".
 */
const photos = (...names: string[]) => names.map(name => picture(name, 750, 430))

const providerRows: ProviderRow[] = [
  [
    '51',
    '2',
    '周大树',
    '拱墅区和睦新村 12 幢',
    ['21', '23', '13'],
    ['330103', '330104', '330102'],
    {
      tagarray: ['先报价再动手', '三十分钟响应'],
      thumbs: photos('wrench+light-bulb', 'toolbox+house', 'ladder+electric-plug'),
      casethumbs: photos('shower+droplet', 'light-bulb+couch-and-lamp', 'door+key', 'electric-plug+check-mark-button')
    }
  ],
  [
    '52',
    '3',
    '阿May 月子餐与新生儿照护（十二年经验，持高级母婴护理师证）',
    '滨江区长河街道江南大道 588 号恒鑫大厦附近',
    ['31'],
    ['330105', '330106'],
    { gender: '2', tagarray: ['月子餐', '产后恢复', '早教', '持证上岗'], thumbs: photos('cot+teddy-bear') }
  ],
  ['53', '36', '老郑开锁', '', ['22'], ['330102']],
  [
    '54',
    '1',
    '小满上门烘焙课',
    '西湖区文三路 478 号华星时代广场',
    ['41'],
    ['330103', '330104'],
    {
      gender: '2',
      tagarray: ['材料全包', '零基础'],
      thumbs: photos('bread+cupcake', 'birthday-cake+party-popper'),
      casethumbs: photos('croissant+cookie', 'birthday-cake+balloon')
    }
  ],
  ['55', '24', '赵铁柱', '滨江区西兴路', ['23'], ['330105'], { state: 'refused', reason: '头像不是本人照片，请上传近期正面照后重新提交' }],
  ['56', '35', '周小川', '滨江区滨盛路', ['42'], ['330105'], { state: 'off' }]
]

/**
 * Listing dates step back a day for each row: the first provider dates from 20 days before
 * `start`, the sixth from 25. A row without a state is shown. The form starts with the member's
 * own phone, position and avatar and with empty lists, and the row's extras come last so that they
 * win.
 */
const cityProviders = (world: World, start: number): Provider[] =>
  providerRows.map(([id, mid, name, address, catearray, region, { state = 'shown', reason, ...form } = {}], index) => {
    // The member has to exist, because the form reads its phone, position and avatar straight
    // away.
    const by = memberOf(world, mid)!
    return {
      id,
      kind: 'provider',
      by,
      at: start - (index + 20) * DAY,
      state: state as ListingState,
      reason,
      topUntil: 0,
      stock: 0,
      sold: 0,
      form: {
        name,
        gender: '1',
        mobile: by.mobile,
        address,
        ...by.at,
        region,
        catearray,
        thumb: by.avatar,
        thumbs: [],
        casethumbs: [],
        tagarray: [],
        ...form
      }
    }
  })

/**
 * `price` is a string of yuan that goes into the form as it is, with no conversion to cents.
 * `detail` is taken out of `more` too, because a sentence is added to it.
 */
type ServiceRow = [
  id: string,
  /** The provider is a store or a member. */
  doer: { sid: string } | { mid: string },
  title: string,
  icons: string,
  price: string,
  unit: string,
  catearray: string[],
  sold: number,
  more?: Partial<ServiceForm> & { state?: ListingState; reason?: string }
]

/**
 * The ids of choices and extras are used again by the orders in `playHomemaking`: 102 and 103 of
 * service 1, 301 and 303 of service 3. Renaming one here means changing it there. Rows with empty
 * icons get an empty `thumb` instead of a picture.
 */
const serviceRows: ServiceRow[] = [
  [
    '1',
    { sid: '23' },
    '日常保洁 3 小时',
    'broom+sponge',
    '128',
    '次',
    ['11'],
    2310,
    {
      adv: photos('broom+sponge', 'bathtub+bubbles', 'window+sparkles'),
      detail:
        '<p>保洁员自带工具和清洁剂，按房间顺序打扫：客厅、卧室、厨房、卫生间。</p><p><b>包含</b></p><ul><li>台面、地面、镜面擦拭</li><li>厨房灶台与水槽去油污</li><li>卫生间消毒除水垢</li></ul><p>不满意当场返工，贵重物品请提前收好。</p>',
      choices: [
        { id: '101', name: '一居室 · 3 小时', price: '128' },
        { id: '102', name: '两居室 · 4 小时', price: '168' },
        { id: '103', name: '三居室及以上 · 两人 4 小时（含阳台与纱窗，超时按每小时 40 元计算）', price: '298' }
      ]
    }
  ],
  [
    '2',
    { sid: '23' },
    '新房开荒保洁（含玻璃、厨房重油污、地面除胶，按套内面积计价）',
    'bucket+window',
    '680',
    '套',
    ['12'],
    96,
    { adv: photos('bucket+window'), detail: '<p>两人上门，先除尘再精擦，入住前一天做最合适。</p>' }
  ],
  [
    '3',
    { mid: '2' },
    '空调清洗',
    'snowflake+soap',
    '89',
    '台',
    ['13'],
    1204,
    {
      adv: photos('snowflake+soap', 'droplet+sparkles'),
      videourl: '/addons/videos/rain.webm',
      detail: '<p>拆下滤网和面板，高温蒸汽清洗蒸发器，洗完当面试机。</p>',
      extras: [
        {
          title: '机型',
          items: [
            { id: '301', title: '柜机', addprice: '40' },
            { id: '302', title: '中央空调出风口', addprice: '60' }
          ]
        },
        { title: '加项', items: [{ id: '303', title: '外机清洗', addprice: '50' }] }
      ]
    }
  ],
  [
    '4',
    { sid: '23' },
    '窗帘拆洗',
    'window+bubbles',
    '15',
    '米',
    ['13'],
    420,
    { adv: photos('window+bubbles'), detail: '<p>上门拆、洗好装，三天内送回。</p>' }
  ],
  [
    '5',
    { mid: '2' },
    '水电维修',
    'wrench+light-bulb',
    '60',
    '次',
    ['21'],
    655,
    {
      pricetype: 1,
      adv: photos('wrench+light-bulb'),
      detail: '<p>预约金抵扣工费。到场检查后先报价，您同意了再动手，材料费另算并出示小票。</p>'
    }
  ],
  [
    '6',
    { mid: '3' },
    '月嫂 26 天',
    'cot+baby-bottle',
    '0',
    '',
    ['31'],
    38,
    { pricetype: 0, adv: photos('cot+baby-bottle'), detail: '<p>可先视频面试，费用按档期和宝宝情况商定。</p>' }
  ],
  [
    '7',
    { sid: '10' },
    '上门喂猫',
    'cat-face',
    '35',
    '次',
    ['32'],
    512,
    { videourl: '/addons/videos/kitten.webm', detail: '<p>换水、添粮、铲砂、陪玩十分钟，全程录像发给您。</p>' }
  ],
  ['8', { mid: '36' }, '开锁换锁', '', '120', '次', ['22'], 230],
  [
    '9',
    { mid: '1' },
    '上门烘焙课（两小时，做一只六寸蛋糕带走）',
    'birthday-cake+cupcake',
    '198',
    '人',
    ['41'],
    26,
    {
      adv: photos('birthday-cake+cupcake', 'bread+croissant'),
      detail: '材料和模具我来带，家里有烤箱就行。\n适合带孩子一起做，做好的蛋糕当场带走。'
    }
  ],
  ['10', { mid: '1' }, '欧包入门', 'baguette-bread', '158', '人', ['41'], 9, { state: 'off' }],
  ['11', { mid: '1' }, '儿童生日会烘焙桌', 'party-popper+cupcake', '880', '场', ['41'], 0, { state: 'review' }],
  ['12', { mid: '1' }, '咖啡拉花', '', '99', '人', ['41'], 0, { state: 'refused', reason: '所选类目与服务内容不符，请重新选择' }]
]

/**
 * Services date from one day before `start` for the first row to twelve for the last. `pricetype`
 * is 2 unless the row says otherwise, as rows 5 and 6 do. `detail` is set after the row's extras,
 * so the completed text is what remains.
 */
const cityServices = (world: World, start: number): Service[] =>
  serviceRows.map(
    ([id, doer, title, icons, price, unit, catearray, sold, { state = 'shown', reason, detail = '', ...form } = {}], index) => {
      const store = 'sid' in doer ? storeOf(world, doer.sid) : undefined
      // With a store found, `by` stays undefined, so a listing belongs to either a store or a
      // member. The inner check is for the type: finding no store does not tell the compiler that
      // `doer` has a `mid`.
      const by = store ? undefined : memberOf(world, 'mid' in doer ? doer.mid : '')
      const caller = store?.storename ?? by?.nickname
      // Added as the last line of the details. Where a row has no details, as with service 8, the
      // empty part is filtered out and this sentence stands alone without a leading line break.
      const calls = `下单后两小时内，${caller}会打电话和您约上门时间；晚上八点后下单的，第二天上午十点前来电。`
      return {
        id,
        kind: 'service',
        by,
        store,
        at: start - (index + 1) * DAY,
        state: state as ListingState,
        reason,
        topUntil: 0,
        stock: 9999,
        sold,
        form: {
          title,
          catearray,
          pricetype: 2,
          price,
          unit,
          thumb: icons && picture(icons, 300, 300),
          adv: [],
          videourl: '',
          ...form,
          detail: [detail, calls].filter(Boolean).join('\n')
        }
      }
    }
  )

/** Homemaking providers and their services at the start. */
export const cityHomemaking = (world: World, start: number) => [...cityProviders(world, start), ...cityServices(world, start)]

/**
 * `id` is that of a service, `days` counts back from the start, and `pictures` holds icon names
 * that are drawn when the comment is made.
 */
const voices: [id: string, mid: string, stars: number, text: string, days: number, pictures?: string[]][] = [
  ['1', '12', 5, '阿姨准时到，厨房油污擦得比我新搬来时还干净，走之前把垃圾也带走了。', 3, ['sparkles+house']],
  ['1', '14', 4, '整体满意，窗台角落漏了一处，说了马上补擦。', 9],
  ['1', '16', 3, '打扫没问题，就是晚到了二十分钟。', 15],
  ['1', '18', 5, '已经固定每两周一次。', 21],
  ['1', '20', 5, '小户型三小时绰绰有余，还顺手擦了冰箱顶。', 26],
  ['1', '11', 2, '拖把没拧干，木地板上有水印。', 27],
  ['3', '13', 5, '洗出来的水是黑的，当场给我看，洗完没有霉味了。', 5, ['droplet', 'snowflake+sparkles']],
  ['3', '19', 4, '两台一起洗省了不少时间。', 12],
  ['5', '12', 5, '卫生间跳闸，十分钟就找到原因，只收了预约金。', 7],
  ['5', '31', 2, '约的上午，下午才来。', 18],
  ['9', '12', 5, '和豆豆一起做的蛋糕，孩子高兴了一整天。', 6, ['birthday-cake']],
  ['6', '26', 5, '姐姐很有耐心，月子餐不重样。', 14]
]

/** Simulates orders of 林小满 as a customer and as a provider. */
export function playHomemaking(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  // Both addresses must exist: they are the homes of their owners and the patterns for the
  // addresses made up below.
  const known = [world.addresses[0]!, world.addresses[1]!] as const
  const homes: Record<string, [street: string, door: string]> = {
    '14': ['文二路 391 号西湖国际科技大厦', 'B 座 903'],
    '16': ['信义坊', '12 幢 2 单元 601']
  }
  // Members 1 and 12 have no entry in `homes`, so each must own one of the known addresses, or the
  // destructuring below fails. For 14 and 16 a known address is copied, the first for 14 and the
  // second for 16, and then position, owner, name, phone, street and door are replaced. Fields not
  // replaced come from the copied address.
  function homeOf(mid: string) {
    const home = known.find(({ owner }) => owner.mid === mid)
    if (home) return home
    const owner = person(mid)
    const [detailed_address, houseNumber] = homes[mid]!
    const place = { lat: String(owner.at.lat), lng: String(owner.at.lng) }
    return { ...known[mid === '14' ? 0 : 1], ...place, owner, name: owner.nickname, tel: owner.mobile, detailed_address, houseNumber }
  }
  function ordered(mid: string, id: string, chosen: string[] = [], num = 1) {
    return orderVisit(world, person(mid), findListing(world, 'service', id), { num, address: homeOf(mid), chosen, paysWithPoints: false })
  }
  // Takes the same arguments as `ordered` and returns the same order, so that scenes can pass it
  // on. An order that does not come back with status 0 is left unpaid.
  function paid(...wish: Parameters<typeof ordered>): Order {
    const order = ordered(...wish)
    if (order.status === 0) pay(world, order.tid, '微信支付')
    return order
  }
  for (const [id, mid, stars, text, days, icons = []] of voices)
    ago(days * DAY, () =>
      comment(world, findListing(world, 'service', id), person(mid), text, { stars, pictures: icons.map(name => picture(name, 400, 400)) })
    )

  ago(22 * DAY, () => end(world, paid('1', '4', [], 6), 7))
  ago(11 * DAY, () => {
    const order = paid('1', '1', ['102'])
    finish(world, order)
    // Set after `finish`, so this is the status that remains, whatever `finish` left.
    order.status = 3
  })
  ago(5 * DAY, () => finish(world, paid('1', '5')))
  ago(26 * HOUR, () => requestRefund(world, paid('1', '7', [], 3)))
  ago(7 * HOUR, () => paid('1', '3', ['301', '303']))
  // Calls `ordered` directly, so this order of a minute ago is not paid.
  ago(MINUTE, () => ordered('1', '1', ['103']))

  // From here member 1 is on the other side: service 9 is hers, and members 12, 14 and 16 order
  // it.
  ago(8 * DAY, () => finish(world, paid('12', '9')))
  ago(2 * DAY, () => requestRefund(world, paid('14', '9')))
  ago(10 * HOUR, () => paid('12', '9', [], 2))
  ago(9 * MINUTE, () => paid('16', '9'))
}
