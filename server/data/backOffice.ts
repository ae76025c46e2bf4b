/*
 * Replays a short past for store 2 and lists the platform's announcements. playBackOffice turns
 * the rows of two tables into scenes and passes each with its wait to the caller's ago, then adds
 * a clerk directly. The members and the store must exist in the world beforehand.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { write, type MessageKind } from '../world/messages'
import { givePacket } from '../world/packets'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR, MINUTE } from '../world/time'

/**
 * The rows with text leave kind out; the one whose content is a picture sets it to 1.
 */
const letters: [mid: string, wait: number, content: string, kind?: MessageKind][] = [
  ['20', 2 * DAY, '你们家的可颂能提前一天预订吗？'],
  ['31', DAY, picture('birthday-cake+strawberry', 800, 800), 1],
  ['11', 40 * MINUTE, '麻烦问一下，今天下午三点那一炉还有海盐卷吗？我大概两点五十到店，想带四个回去给同事。']
]

const forms: [mid: string, wait: number, ...answers: string[]][] = [
  ['12', 5 * DAY, '豆豆妈妈', '朋友推荐', '孩子对坚果过敏，蛋糕里请不要放核桃。'],
  ['14', 3 * DAY, '苏打', '路过'],
  ['19', 6 * HOUR, '老客人', '湖畔同城', '下次有全麦吐司请告诉我一声。']
]

/** Simulates the bakery's recent messages and its staff. */
export function playBackOffice(world: World, ago: (time: number, scene: () => void) => void) {
  const bakery = storeOf(world, '2')!
  for (const [mid, wait, content, kind] of letters) ago(wait, () => write(world, memberOf(world, mid)!, bakery, content, kind))
  // The rest pattern gathers a varying number of answers, and each keeps its position as a string
  // key: the two answers of member 14 get the keys '0' and '1'.
  for (const [mid, wait, ...answers] of forms)
    ago(wait, () =>
      givePacket(world, memberOf(world, mid)!, {
        title: '麦田烘焙红包',
        cut: 300,
        full: 2000,
        days: 30,
        where: bakery.storename,
        store: bakery,
        offer: `store ${bakery.sid}`,
        answers: JSON.stringify(answers.map((data, key) => ({ data, key: String(key) })))
      })
    )
  // Runs outside ago and appends without a check, so a second call for the same world adds the
  // clerk again.
  bakery.clerks.push({ member: memberOf(world, '18')!, role: 3, enabled: false, name: '周末和节假日来帮忙的前台兼面包整形师傅老王' })
}

interface Announcement {
  id: string
  title: string
  /** Days ago. */
  age: number
  content: string
  /**
   * Set on the announcement that leads to a page; its content is plain text, while the others hold
   * HTML paragraphs.
   */
  link?: string
}

/** The platform's announcements to merchants. */
export const announcements: Announcement[] = [
  {
    id: '1',
    title: '元旦期间提现到账时间说明',
    age: 1,
    content: '<p>1 月 1 日至 3 日银行不处理对公转账。</p><p>这几天申请的提现，将在 1 月 4 日统一到账，请提前安排周转。</p>'
  },
  {
    id: '4',
    title: '寒潮期间，快递上门取件可能晚到一小时',
    age: 2,
    content: '<p>雪天路滑，快递员可能比约定的时间晚到一小时，请留意来电。</p><p>生鲜和急件建议提前一天寄出。</p>'
  },
  {
    id: '2',
    title: '商品图片怎样拍更好看',
    age: 6,
    content: `<p>靠窗、关灯、擦干净盘子，三步就够。</p><p><img src="${picture('camera-with-flash+croissant', 750, 420)}" /></p><p>缩略图建议用方形，轮播图建议用横图。</p>`
  },
  { id: '3', title: '查看商家入驻协议', age: 20, content: '协议有更新，点击查看', link: 'pagesA/agreement/agreement?agremType=store' }
]
