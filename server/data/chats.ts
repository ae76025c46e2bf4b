/*
 * Plays the seeded conversations into a world. Each line of a chat becomes its own scene,
 * scheduled through ago and written with write when it runs, so the messages get their order from
 * their ages and not from the order of the calls here.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { resumeOf } from '../world/jobs'
import { write, type MessageKind } from '../world/messages'
import { memberOf, type Party } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR, MINUTE, SECOND } from '../world/time'

const emoji = (file: string) => `<img src="/addons/norvak_velquorin/h5/resource/image/emoji/${file}">`
const html = (content: string) => `<div style="display: flex;align-items: center;word-wrap:break-word;flex-wrap: wrap;">${content}</div>`

/** Messages of the seeded chats. A line of the first member begins with ">". */
type Line = string | [kind: MessageKind, content: string]

export function playChats(world: World, ago: (time: number, scene: () => void) => void) {
  const member = (mid: string) => memberOf(world, mid)!
  const store = (sid: string) => storeOf(world, sid)!
  const xiaoman = member('1')

  // The end is the age of the last line, and earlier lines are 25 seconds older each: with three
  // lines and an end of 25 minutes, the ages are 25:50, 25:25 and 25:00.
  function chat(first: Party, second: Party, end: number, lines: Line[], isRead = true) {
    lines.forEach((line, index) =>
      ago(end + (lines.length - 1 - index) * 25 * SECOND, () => {
        const [kind, content] = typeof line === 'string' ? [0 as const, line] : line
        // The marker is also recognised in the content of a line with a kind, as in the resume
        // line below. Only one leading ">" is removed before writing.
        const isFirst = content.startsWith('>')
        write(world, isFirst ? first : second, isFirst ? second : first, content.replace(/^>/, ''), kind)
        // Relies on write having appended its message at the end of world.messages. With isRead
        // false, the first party's own lines still count as read and only the second party's stay
        // unread.
        if (isRead || isFirst) world.messages.at(-1)!.read = true
      })
    )
  }

  chat(xiaoman, member('16'), 6 * DAY, ['>李姐，信义坊那套还在吗？', '在的，周末都可以看。', ''])
  chat(xiaoman, store('3'), 2 * DAY, ['>周六晚上六个人，需要提前订位吗？', '您好，周末建议提前一小时取号。'])
  // This chat is long enough to have several pages.
  chat(xiaoman, member('14'), 20 * HOUR, [
    ...Array.from({ length: 12 }, (_, week) => [
      `>第 ${week + 1} 周的面包节，你来帮忙吗？`,
      week % 3 ? '来！几点到？' : '这周要加班，下周一定！',
      `>早上 ${8 + (week % 3)} 点，老地方见。`
    ]).flat(),
    [1, picture('croissant+baguette-bread', 900, 700)],
    html(`刚出炉的，闻到香味了吗${emoji('120.gif')}${emoji('161.gif')}`),
    '>闻到了，给我留两个。今天的价格<100吧？ & 记得装袋',
    [2, '/addons/videos/market.webm'],
    '市集现场，人好多'
  ])
  // The resume id is looked up while playChats runs, not in the scene, so the resume has to be in
  // the world before this call.
  chat(
    xiaoman,
    member('21'),
    3 * HOUR,
    [
      '>您好，想在城西看个两居室。',
      [3, '1'],
      '这是我的名片，我先按您的预算挑三套，明天带您看。',
      [4, `>${resumeOf(world, xiaoman)!.id}`],
      html(`收到${emoji('190.gif')} 您的课我也想报名`)
    ],
    false
  )
  chat(xiaoman, store('1'), 25 * MINUTE, ['>中午的外卖能不放香菜吗？', '可以的，已经跟后厨说了。', '骑手已经取餐，大约十分钟送到。'], false)
  chat(
    member('12'),
    store('2'),
    4 * HOUR,
    ['>生日蛋糕要提前几天订？', '提前一天就可以，欢迎到店选款。', '>好的，那订周六的，写“豆豆六岁啦”。'],
    false
  )
}
