/*
 * Holds the catalogue of errand projects with its adverts and rider agreement, and plays out a
 * history of errands on top of it. playErrands registers the riders 28 to 24 days back, ahead of
 * the oldest errand, which is 21 days old. The inner `errand` then carries an order from
 * publishing towards its review through scenes passed to `ago`, which share the order in one
 * variable. Two withdrawals draw on the rider account of 林小满, and the last errands and one dish
 * delivery are left without a rider.
 */
import type { ErrandForm, ErrandProject } from '@/features/errands/errands'
import { picture } from '../pictures'
import type { World } from '../world'
import { accept, pay, place, type Order } from '../world/orders'
import { advance, cancelErrand, evaluate, findRider, goOn, publishErrand, take, type Project } from '../world/errands'
import { decide, publish } from '../world/listings'
import { memberOf, type Member } from '../world/people'
import type { Place } from '../world/places'
import { storeOf } from '../world/stores'
import { DAY, HOUR, MINUTE, SECOND } from '../world/time'
import { decideWithdrawal, withdrawMoney } from '../world/withdrawals'
import { knownDish } from './dishes'

export type SeededProject = ErrandProject & Project & { cate: string }

export const errandCategories = [
  { id: '1', name: '帮取送' },
  { id: '2', name: '帮买' },
  { id: '3', name: '帮排队' },
  { id: '4', name: '帮办事' },
  { id: '5', name: '帮照看' }
]

/**
 * `more` is spread last so that it can override the defaults, as the queueing projects do with
 * `type` '2'. Empty `icons` give an empty `thumb` without calling `picture`.
 */
const project = (
  id: string,
  cate: string,
  title: string,
  icons: string,
  cents: number,
  descinfo: string,
  more: Partial<SeededProject> = {}
): SeededProject => ({ id, cate, title, thumb: icons && picture(icons, 300, 300), cents, descinfo, type: '1', ...more })

const steps = (...lines: string[]) => lines.map((line, index) => `<p>${index + 1}. ${line}</p>`).join('')

/**
 * Prices are in cents, so 1500 means 15 yuan. The riders' `types` and the errands below refer to
 * these ids, so renumbering a project means changing them too. Project 8 is the bare case without
 * picture or description, and project 10 the free one.
 */
export const errandProjects = [
  project('1', '1', '同城取送', 'package+motor-scooter', 1500, '文件、钥匙、衣物，5 公里内 60 分钟送到', {
    adv: [
      picture('package+motor-scooter', 750, 360, { title: '60 分钟送到', text: '5 公里内一口价' }),
      picture('shield+package', 750, 360, { title: '专人直送', text: '取到后不转手、不拼单' })
    ],
    videourl: '/addons/videos/cycling.webm',
    detail: `<h3>怎么取送</h3>${steps('骑手接单后会先联系您，约好上门时间。', '取件时请当面清点，贵重物品请提前说明。', '送到后请在订单里确认并评价。')}<p>现金、证件原件、活体动物和易燃物品不能取送。</p>`
  }),
  project('2', '1', '蛋糕鲜花专送', 'birthday-cake+bouquet', 2800, '保温箱平放，不颠不晃', {
    detail: steps('全程平放，雨天加盖防雨罩。', '送达前 10 分钟电话联系收件人。')
  }),
  project('3', '2', '代买药品', 'pill+shopping-bags', 1200, '附近药店代买非处方药，小票随药送到'),
  project('4', '2', '代买菜、水果和日用品（按清单采购，缺货先电话确认，买完拍小票）', 'shopping-cart+watermelon', 1600, '菜场、超市都可以'),
  project('5', '3', '医院排队取号', 'hospital+ticket', 4000, '早上 6 点到院，号单拍照发您', { type: '2' }),
  project('6', '3', '餐厅排位', 'steaming-bowl+hourglass-done', 1800, '热门餐厅提前排，到号前通知您', { type: '2' }),
  project('7', '4', '代办证明材料', 'page-facing-up+briefcase', 5000, '社区、车管所跑腿代交代取', {
    detail: steps('需要本人到场的业务不能代办。')
  }),
  project('8', '4', '丢垃圾', '', 500, ''),
  project('9', '5', '上门遛狗 30 分钟', 'dog-face+man-walking', 3500, '牵引绳自备，遛完发视频'),
  project('10', '5', '看望独居老人', 'old-woman+handshake', 0, '志愿骑手顺路探望，免费')
]

export const errandAdverts = [
  {
    thumb: picture('motor-scooter+package+shopping-bags', 750, 200, { title: '街坊跑腿', text: '取送代买，一口价不加钱' }),
    link: 'pagesA/Sendexpress/AgentDetails/AgentDetails?agentId=1'
  },
  {
    thumb: picture('money-bag+motor-scooter', 750, 200, { title: '顺路赚一单', text: '登记成为骑手，时间自己定' }),
    link: 'pagesA/Sendexpress/RiderCenter/RiderCenter'
  }
]

export const riderAdverts = [
  { thumb: picture('motor-scooter+money-bag', 750, 200, { title: '成为街坊骑手', text: '每单到手九成，随时提现' }), link: '' }
]

export const riderProtocol = `<h3>骑手入驻协议</h3>${steps(
  '骑手须年满 18 周岁，以本人身份登记，不得转借账号。',
  '接单后请在约定时间内到达，遵守交通规则，佩戴头盔。',
  '取到的物品请妥善保管，因过失造成的损坏由骑手承担。',
  '订单确认后佣金计入账户，可随时申请提现。',
  '平台仅将证件用于身份审核，不对外展示。'
)}`

/**
 * `types` lists project ids, not category ids: '9' and '10' exist among the projects but not among
 * the categories. `days` says how long before the start the rider registers.
 */
const riders: [mid: string, name: string, gender: string, days: number, types: string[]][] = [
  ['2', '周大树', '1', 28, ['1', '2', '3', '4']],
  ['13', '阿飞', '1', 27, ['1', '5', '6']],
  ['1', '林小满', '2', 26, ['1', '2']],
  ['19', '张师傅', '1', 25, ['1', '7']],
  ['37', '米粒', '2', 24, ['3', '4', '9', '10']]
]

type Spot = [address: string, at: Place]

/** Simulates errands, their riders and the reviews. */
export function playErrands(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const [xiaoman, dashu, mum, afei, rice] = [person('1'), person('2'), person('12'), person('13'), person('37')]
  for (const [mid, ridername, gender, days, types] of riders)
    ago(days * DAY, () => {
      const by = person(mid)
      const { mobile, avatar: thumb } = by
      const cards = { cardfront: picture('identification-card', 320, 200), cardback: picture('identification-card+star', 320, 200) }
      // Publishing and approval happen in one scene, so the rider is already accepted when later
      // scenes hand out errands.
      decide(publish(world, 'rider', by, { ridername, gender, mobile, thumb, types, cardnum: '330106199203078813', ...cards }), 'shown')
    })
  ago(2 * DAY, () => {
    const by = person('36')
    const cards = { cardfront: picture('identification-card', 320, 200), cardback: '' }
    const form = {
      ridername: '郑建国',
      gender: '1',
      mobile: by.mobile,
      thumb: by.avatar,
      types: ['7'],
      cardnum: '330103196808121234',
      ...cards
    }
    // The reason has to agree with the form, whose `cardback` is empty.
    decide(publish(world, 'rider', by, form), 'refused', '身份证背面照片缺失，请重新上传')
  })

  // Turns a store into one end of an errand: name and address become a single line, and the
  // store's own position supplies the coordinates. The `!` checks nothing at run time, so an id
  // without a store would make the destructuring throw.
  const shop = (sid: string): Spot => {
    const { storename, address, at } = storeOf(world, sid)!
    return [`${storename} ${address}`, at]
  }
  const office: Spot = ['文三路 478 号华星时代广场 A 座 1206', xiaoman.at]
  const mums: Spot = ['大关东苑 8 幢 302', mum.at]
  const pharmacy: Spot = ['湖墅药房 湖墅南路 112 号', { lat: 30.2862, lng: 120.1527 }]
  const market: Spot = ['信义坊农贸市场', { lat: 30.3041, lng: 120.1402 }]
  const hospital: Spot = ['浙江医院 门诊楼一楼大厅', { lat: 30.2557, lng: 120.1632 }]

  /** Publishes an errand and simulates it up to the state `until`. */
  function errand(
    by: Member,
    projectid: string,
    [from, to]: [Spot, Spot],
    detail: string,
    begun: number,
    rider?: Member,
    until = 5,
    [words, stars]: [string, number] = ['很准时，东西完好。', 5],
    pictures: string[] = []
  ) {
    // Assigned in the publishing scene and read by the later ones, so that scene has to run before
    // them.
    let order: Order
    // Pictures belong either to the order or to the review. An errand that runs to 5 passes them
    // to `evaluate` and leaves `thumbs` empty, while any other attaches them here. The form wants
    // coordinates as strings, hence the conversions.
    const form: ErrandForm = {
      projectid,
      mobile: by.mobile,
      startaddress: from[0],
      startlat: String(from[1].lat),
      startlng: String(from[1].lng),
      endaddress: to[0],
      endlat: String(to[1].lat),
      endlng: String(to[1].lng),
      detail,
      thumbs: until === 5 ? [] : pictures
    }
    ago(begun, () => {
      order = publishErrand(world, by, form)
      // An `until` of 0 leaves the order published but unpaid.
      if (until) pay(world, order.tid, '微信支付')
    })
    // The states do not follow their numbers, since 6 comes between 2 and 3, so positions in the
    // list are compared. With `until` 3, reaches(6) is 1 <= 2 and true, while reaches(4) is 3 <= 2
    // and false.
    const reaches = (state: number) => [2, 6, 3, 4, 5].indexOf(state) <= [2, 6, 3, 4, 5].indexOf(until)
    // Spaces the steps. An errand begun 16 days ago gets the cap of 9 minutes, one begun 40
    // minutes ago gets 5. The last step lies six parts after publishing, at most six eighths of
    // `begun`, so it stays before the start.
    const part = Math.min(begun / 8, 9 * MINUTE)
    // Without a rider the errand stays where publishing and payment left it, whatever `until`
    // says.
    if (rider) {
      ago(begun - part, () => take(world, order, rider))
      if (reaches(6)) ago(begun - 2 * part, () => advance(world, order, rider, 6))
      // The customer makes this step, while 6 and 4 are made by the rider.
      if (reaches(3)) ago(begun - 3 * part, () => advance(world, order, by, 3))
      if (reaches(4)) ago(begun - 5 * part, () => advance(world, order, rider, 4))
      if (reaches(5)) ago(begun - 6 * part, () => evaluate(world, order, by, words, stars, pictures))
    }
    // Adds a further scene to the same errand. The order is read when that scene runs, not when
    // `then` is called, so it is the published one.
    return { then: (time: number, scene: (order: Order) => void) => ago(time, () => scene(order)) }
  }

  // 林小满 publishes errands …
  errand(xiaoman, '1', [shop('2'), office], '一箱样品，轻拿轻放。', 16 * DAY, dashu, 5, ['师傅很客气，还帮我搬上楼。', 5])
  errand(xiaoman, '5', [hospital, hospital], '挂周五上午的眼科号。', 11 * DAY, afei, 5, ['号拿到了，就是晚了几分钟。', 3])
  // No rider is given, so the order is paid and waits until it is cancelled one hour after
  // publishing.
  errand(xiaoman, '4', [market, office], '草莓两盒、吐司一袋。', 8 * DAY).then(8 * DAY - HOUR, order => cancelErrand(world, order, xiaoman))
  errand(xiaoman, '2', [shop('2'), mums], '八寸蛋糕，豆豆五岁生日，请平放。', 70 * MINUTE, dashu, 4, undefined, [
    picture('birthday-cake', 600, 600)
  ])
  errand(
    xiaoman,
    '7',
    [office, ['文三街道便民服务中心', { lat: 30.2801, lng: 120.1369 }]],
    '代交居住证材料，回执拍照给我。',
    50 * MINUTE,
    rice,
    6
  )
  // A negative time lies after the start, so `goOn` is due 30 seconds into the running world. The
  // pictures go with the order, because this errand stops at 3.
  errand(xiaoman, '1', [office, shop('2')], '店里钥匙一串，交给小鱼。', 30 * MINUTE, afei, 3, undefined, [
    picture('key', 600, 600),
    picture('convenience-store', 600, 600)
  ]).then(-30 * SECOND, order => goOn(world, order))
  errand(xiaoman, '3', [pharmacy, office], '', 6 * MINUTE).then(-10 * MINUTE, order => findRider(world, order))
  errand(xiaoman, '9', [office, office], '金毛，很温顺。', 2 * MINUTE, undefined, 0)

  // … and does errands for others.
  const done: [Member, string, number, string, number, string[]?][] = [
    [mum, '1', 21, '小满顺路就送来了，人特别好。', 5, [picture('package', 600, 600), picture('thumbs-up', 600, 600)]],
    [person('14'), '2', 17, '蛋糕一点没歪！', 5, [picture('birthday-cake+party-popper', 600, 600)]],
    [person('11'), '1', 13, '东西送到了，找门牌花了点时间。', 3],
    [person('16'), '1', 9, '等了快一个小时。', 1],
    [person('29'), '2', 4, '花很新鲜，路上还帮我补了水。以后每个月的花都想请你来送，从花店到工作室一共十五分钟，比我自己去还快。', 4]
  ]
  // Rows without pictures pass undefined, which selects the empty default. As these errands run to
  // 5, the pictures end up in the reviews.
  for (const [by, id, days, words, stars, pictures] of done)
    errand(by, id, [shop('2'), [`${by.nickname}家`, by.at]], '到楼下打电话。', days * DAY, xiaoman, 5, [words, stars], pictures)
  // With parts of 5 minutes, the errand is taken 35 minutes before the start, reaches 6 at 30 and
  // 3 at 25.
  errand(mum, '1', [shop('2'), mums], '生日帽和蜡烛，放门口就好。', 40 * MINUTE, xiaoman, 3)
  errand(person('18'), '1', [office, ['滨江区江南大道 588 号恒鑫大厦', person('18').at]], '合同一份，需要签收。', 20 * MINUTE, xiaoman, 2)
  errand(person('33'), '2', [shop('1'), ['湖滨步行街 7 号', person('33').at]], '', 90 * MINUTE, xiaoman, 4)
  // 周大树 works as a full-time rider.
  for (const [turn, by] of [mum, person('11'), person('14'), person('20'), person('25'), person('31')].entries())
    errand(by, String((turn % 4) + 1), [shop(String(turn + 1)), [`${by.nickname}家`, by.at]], '', (3 + turn * 3) * DAY, dashu)

  // Decided in the scene that requests it, whereas the later withdrawal stays undecided. Four
  // errands done by 林小满, begun 21 to 9 days back, are finished before this point.
  ago(7 * DAY, () => decideWithdrawal(world, withdrawMoney(world, xiaoman, 'rider', 3000, '2')))
  ago(3 * HOUR, () => withdrawMoney(world, xiaoman, 'rider', 1500, '1'))

  // Errands that still wait for a rider.
  errand(person('20'), '3', [pharmacy, ['未来科技城海创园 3 幢前台', person('20').at]], '布洛芬一盒、体温计一支。', 9 * MINUTE)
  errand(
    person('16'),
    '4',
    [market, ['信义坊 12 幢 2 单元 601（门铃坏了，请敲门，家里有老人在睡觉）', person('16').at]],
    '清单见图。',
    7 * MINUTE
  )
  // Project 10 costs 0, yet its order still passes through `pay`, as `until` keeps its default of
  // 5.
  errand(person('11'), '10', [mums, ['湖墅南路 210 弄', person('11').at]], '陪我爸下两盘棋。', 5 * MINUTE)
  ago(8 * MINUTE, () => {
    const of = knownDish(world, 'pork')
    const line = { of, num: 1, unit: of.price }
    const address = world.addresses.find(({ owner }) => owner === mum)
    // The 600 added to the dish price below is the sum of these two, 400 + 200, so they have to
    // change together.
    const bill = { freight: 400, packing: 200 }
    const order = place(world, mum, {
      plugin: 'citydelivery',
      title: of.title,
      price: of.price + 600,
      seller: storeOf(world, '1'),
      lines: [line],
      bill,
      use: 'rider',
      address
    })
    // The order is paid before the store accepts it. Nobody takes it afterwards, so it stays open
    // to riders.
    pay(world, order.tid, '微信支付')
    accept(world, order)
  })
}
