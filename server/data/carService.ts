/*
 * Holds the content of the car service and plays a few past reservations into a world. The models,
 * options, adverts and detail texts are built once, when the module loads. customOptions puts
 * together one answer from the shared choices and the equipment of the requested car, so the ids
 * in carModels and the keys of equipmentOf have to stay in step. playReservations stores nothing
 * itself: it gives scenes to the caller's ago, and each scene calls reserve for the same member.
 */
import dayjs from 'dayjs'
import type { CarModel } from '@/features/rides/booking'
import type { CustomOption, CustomOptions } from '@/features/rides/customization'
import type { Served } from '../feature'
import { picture } from '../pictures'
import { qrSvg } from '../qr'
import type { World } from '../world'
import { memberOf } from '../world/people'
import { reserve } from '../world/reservations'
import { DAY } from '../world/time'

export const carService = { mobile: '0571-88886677', kefuqrcode: qrSvg('https://example.com/car-service') }

/**
 * Wraps the two texts in HTML and adds the same promises about drivers, waiting and cancelling, so
 * an edit here changes the page of each model that calls it. The arguments go in unescaped and may
 * contain markup.
 */
const detail = (seats: string, inside: string) =>
  `<h3>${seats}</h3><p>${inside}</p><p>司机统一培训上岗，持证、无重大事故记录；每次出车前清洁并检查车况。</p><ul><li>免费等候 20 分钟</li><li>出发前 2 小时可免费取消</li><li>高速费、停车费按实际票据支付</li></ul>`

/**
 * The fares come as strings for some models and as numbers for others, so a reader has to accept
 * both. The ids are also the keys of equipmentOf: a model added here without an entry there gets
 * an empty string as its carinfo.
 */
export const carModels: (Served<CarModel> & { id: string })[] = [
  {
    id: '1',
    name: '舒适轿车',
    thumb: picture('automobile', 600, 360, { tone: 3 }),
    kilfare: '2.80',
    oldkilfare: '3.50',
    tip: '日常出行，安静省心',
    sketch: '可坐 4 人，放 2 个 24 寸行李箱',
    detail: detail('5 座新能源轿车', '后排空间宽敞，备有充电线、纸巾和瓶装水。')
  },
  {
    id: '2',
    name: '商务七座',
    thumb: picture('minibus', 600, 360, { tone: 7 }),
    kilfare: '4.20',
    oldkilfare: '5.00',
    tip: '一家人、一个团队，一起出发',
    sketch: '可坐 6 人，放 5 个 24 寸行李箱',
    detail: detail('7 座商务车', '二排独立座椅，可以旋转、加热，车门自动开合。')
  },
  {
    id: '3',
    name: '豪华专车',
    thumb: picture('oncoming-automobile', 600, 360, { tone: 4 }),
    kilfare: 6.8,
    oldkilfare: 0,
    tip: '重要的日子，体面抵达',
    sketch: '可坐 3 人，管家式服务',
    detail: detail('5 座行政轿车', '空气悬架，后排影音，专属管家全程陪同。')
  },
  {
    id: '4',
    name: '滨江科技园区自动驾驶体验小巴（限指定线路）',
    thumb: '',
    kilfare: 0,
    oldkilfare: '1.00',
    tip: '体验期内免费',
    sketch: '每天 9:00 至 17:00，需提前一天预约',
    detail: ''
  }
]

/**
 * Ids count from 1 within each list, so they repeat between lists and follow the position: putting
 * a text in the middle renumbers those after it.
 */
const options = (...texts: string[]): Served<CustomOption>[] =>
  texts.map((text, index) => {
    // The full-width bar separates title and sketch. "1 至 2 件｜24 寸以内", second in the luggage list,
    // becomes id 2 with the title "1 至 2 件" and the sketch "24 寸以内". Without a bar the sketch is
    // an empty string, and text after a second bar would be dropped.
    const [title, sketch = ''] = text.split('｜')
    return { id: index + 1, title: title!, sketch }
  })

/**
 * The basic equipment, which cars 2 and 3 spread and then override by key. The spread is shallow,
 * so the lists that are not overridden are the same arrays for several cars and must not be
 * changed in place.
 */
const carinfo = {
  seatnum: options('1 至 2 人', '3 人', '4 人'),
  luggage: options('没有行李', '1 至 2 件｜24 寸以内', '3 件以上｜大件请在备注里说明'),
  seatset: options('保持原位', '副驾前移｜后排腿部空间更大', '需要儿童座椅｜适合 9 个月至 6 岁'),
  temperature: options('22℃｜清凉', '24℃｜舒适', '26℃｜温暖'),
  pettype: options('没有宠物', '有小型宠物｜请放进航空箱')
}
/** Better cars offer more equipment. */
const equipmentOf: Record<string, Served<CustomOptions>['carinfo']> = {
  1: carinfo,
  2: { ...carinfo, seatnum: options('1 至 3 人', '4 至 5 人', '6 人'), musictype: options('轻音乐', '流行', '儿歌') },
  3: {
    ...carinfo,
    pettype: '',
    lighttype: options('晨光｜柔和的暖白', '星空｜深蓝，适合夜间休息', '关闭'),
    musictype: options('古典', '爵士', '轻音乐'),
    housekeep: options('正装｜深色西服与白手套', '商务休闲｜衬衫，不打领带')
  },
  4: []
}

/**
 * Only carinfo depends on the car. An undefined or unknown car falls through both ?? to an empty
 * string, while car 4 keeps its empty array because ?? replaces only null and undefined. The
 * result therefore has an object, an array or a string in this place.
 */
export const customOptions = (car: string | undefined): Served<CustomOptions> => ({
  keyword: ['有老人同行，请帮忙搬行李', '请走高架', '到达前十分钟联系我', '车内请不要用香氛'],
  contactarray: options('电话联系｜到达后给您打电话', '短信联系｜不方便接听时', '站内消息'),
  carmusicarray: options('精选音乐｜按时段推荐', '不放音乐'),
  communicatearray: options('标准沟通｜确认行程与路线', '安静出行｜除必要确认外不打扰', '热情介绍｜聊聊沿途的风景和美食'),
  carinfo: equipmentOf[car ?? ''] ?? ''
})

/**
 * This path and the next one are read while the advert lists below are built, so they have to be
 * declared above them. Each list uses the path of the other service for its second advert.
 */
export const CITY_TRAVEL = 'pagesA/hitchhikingpage/customizedcar'
export const CHILD_RIDES = 'pagesA/hitchhikingpage/pickupanddropoffcar'
export const childAdverts = [
  { thumb: picture('school+backpack', 750, 320, { title: '放学路上，有人等', text: '固定管家，固定车辆', tone: 1 }), link: '' },
  { thumb: picture('bus+cityscape', 750, 320, { title: '全家去外地？', text: '看看城市用车', tone: 3 }), link: CITY_TRAVEL }
]
export const cityAdverts = [
  { thumb: picture('cityscape+automobile', 750, 320, { title: '到哪座城市都有车', text: '会务、旅行、婚庆', tone: 3 }), link: '' },
  { thumb: picture('school+backpack', 750, 320, { title: '孩子上下学接送', text: '按学期、按年都可以', tone: 1 }), link: CHILD_RIDES }
]

/**
 * The picture addresses are inserted once, at load, into double-quoted attributes, so they must
 * not contain double quotes.
 */
export const childDetail = `<img src="${picture('bus+school+backpack', 750, 420, { tone: 2 })}"><h3>每一程都看得见</h3><p>上车、途中、到校，管家在群里各报一次平安；家长随时可以查看车辆位置。</p><h3>固定的人，固定的车</h3><p>管家持教师或护理类证书，与孩子先见面、再上岗。车内配安全座椅、急救包和行车记录仪。</p><h3>怎么收费</h3><p>按路程、时段和服务周期报价，提交后一个工作日内与您联系。可以先试乘一周，不满意全额退款。</p><img src="${picture('shield+children-crossing', 750, 420, { tone: 3 })}"><h3>常见问题</h3><p><b>临时请假怎么办？</b>出发前两小时告诉管家，当天费用顺延。</p><p><b>可以两个孩子拼车吗？</b>可以，同校同时段每人七折。</p><p><b>管家会换人吗？</b>同一学期由同一位管家负责；她休假时由见过面的备班管家代替，提前一天告诉您。</p><p><b>放学晚了怎么办？</b>管家会在校门口等，等候不另收费。</p><p><b>可以顺路送去兴趣班吗？</b>可以，请在备注里写下地址和时间，一起报价。</p>`

/** Icons for the pictures that the app's pages of the car service ask for. */
export const carServiceIcons = Object.fromEntries(
  Object.entries({
    hitchhikicustomizedi: 'magic-wand',
    customerservicimg: 'woman-office-worker',
    pickupan_weChat: 'headphone',
    custom_dianhua: 'telephone-receiver',
    custom_yy: 'musical-notes',
    custom_gt: 'speaking-head',
    custom_rs: 'busts-in-silhouette',
    custom_xl: 'luggage',
    custom_zy: 'seat',
    custom_dg: 'light-bulb',
    custom_yyfg: 'radio',
    custom_wd: 'thermometer',
    custom_cw: 'dog-face',
    custom_gj: 'person-in-tuxedo'
  }).map(([name, icon]) => [`${name}.png`, `icon/${icon}.svg`])
)

/** Simulates the bookings and requests of 林小满. */
export function playReservations(world: World, ago: (time: number, scene: () => void) => void) {
  const me = memberOf(world, '1')!
  // Called inside the scenes, so it reads the clock when a scene runs and not when the scene is
  // registered. With the clock on 30 March, at(3, '06:30') gives 2 April, 06:30, in the form
  // YYYY-MM-DD HH:mm.
  const at = (days: number, clock: string) => `${dayjs(world.clock.now).add(days, 'day').format('YYYY-MM-DD')} ${clock}`
  // Types 1 and 2 name a city, whereas the two bookings of type 0 below give addresses and a
  // usetime.
  ago(12 * DAY, () => reserve(world, me, { type: '2', usecity: '宁波市', start_time_text: at(0, '15:20') }))
  ago(6 * DAY, () => reserve(world, me, { type: '1', chscene: '2', usecity: '杭州市', start_time_text: at(0, '20:05') }))
  ago(4 * DAY, () =>
    reserve(world, me, { type: '0', fromaddress: '湖滨银泰 in77 C 区', toaddress: '', usetime: '8', start_time_text: at(1, '09:00') })
  )
  ago(DAY, () =>
    reserve(world, me, {
      type: '0',
      fromaddress: '文三路 259 号昌地火炬大厦 1 号楼西门（靠近地铁学院路站 B 出口）',
      toaddress: '萧山国际机场 T3 国内出发',
      usetime: '4',
      start_time_text: at(3, '06:30')
    })
  )
}
