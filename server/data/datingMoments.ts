/*
 * Fills the feed of moments with posts, comments and replies. `playMoments` walks the table and
 * hands `ago` one scene per row; the scene publishes the moment, decides its state and then lets
 * other members comment. It goes through the world's own functions instead of building records by
 * hand, so each step needs the object returned by the one before. All authors and commenters must
 * already be members.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { comment, type Comment } from '../world/comments'
import { decide, publish } from '../world/listings'
import { memberOf } from '../world/people'
import { HOUR } from '../world/time'

interface Row {
  mid: string
  /**
   * Age of the moment in hours, multiplied by `HOUR` before it goes to `ago`.
   */
  hours: number
  content: string
  /**
   * One picture per entry; a plus sign joins several icons in the same picture, so
   * 'sunset+bridge-at-night' is one picture, not two.
   */
  icons?: string[]
  video?: string
  /** Shown as the moment's place. The position is the author's neighbourhood. */
  address?: string
  /**
   * Positions count in this tuple: a comment with answers has to state its likes too. Answers hold
   * a writer and a text and cannot nest further.
   */
  comments?: [mid: string, text: string, likes?: number, answers?: [mid: string, text: string][]][]
}

/**
 * Newest first, from 2 to 120 hours. A member may appear more than once, as member 1 does, so
 * `mid` does not identify a row.
 */
const moments: Row[] = [
  {
    mid: '26',
    hours: 2,
    content: '放学后沿着运河走了一圈，晚霞特别好看。有没有人也喜欢这个点散步？',
    icons: ['sunset+bridge-at-night', 'leaf-fluttering-in-wind+bicycle', 'books+sunset'],
    address: '浙江省杭州市拱墅区',
    comments: [
      [
        '30',
        '这段我常骑车经过，桥头那家馄饨很好吃。',
        6,
        [
          ['26', '真的吗？下次去试试'],
          ['30', '报我名字加个蛋'],
          ['28', '我也想吃'],
          ['26', '那约个周末一起'],
          ['15', '带上我']
        ]
      ],
      ['34', '拍得真好，用手机拍的吗？', 2, [['26', '是的，随手一拍']]],
      ['1', '明天我也去走走。', 1]
    ]
  },
  {
    mid: '18',
    hours: 5,
    content: '今晚江边 8 公里，配速 5 分 40。有一起跑的吗？',
    icons: ['running-shoe+water-wave'],
    address: '浙江省杭州市滨江区',
    comments: [['33', '我只能陪你骑车。']]
  },
  {
    mid: '29',
    hours: 9,
    content: '年糕和汤圆终于肯睡在一起了。',
    video: '/addons/videos/kitten.webm',
    comments: [
      ['26', '太可爱了！', 9],
      ['17', '想摸']
    ]
  },
  {
    mid: '1',
    hours: 14,
    content: '今天多烤了一炉可颂，单身的朋友来店里坐坐，靠窗的位置留给你们。',
    icons: ['croissant+hot-beverage', 'bread+sparkles'],
    address: '浙江省杭州市西湖区',
    comments: [
      ['12', '我带两个小伙子过来！', 4],
      ['28', '落地就去']
    ]
  },
  {
    mid: '28',
    hours: 20,
    content: '三万英尺的日出。落地以后想找个人一起吃早饭。',
    icons: ['airplane+sunrise'],
    comments: [['32', '羡慕这个办公室窗景。', 3]]
  },
  {
    mid: '30',
    hours: 26,
    content: '休息日在家做了六个菜，才发现只有一个人吃。',
    icons: ['steaming-bowl+chopsticks', 'shrimp+garlic', 'cooked-rice', 'leafy-green', 'pot-of-food', 'shortcake']
  },
  { mid: '33', hours: 33, content: '合唱团的孩子们今天第一次唱齐了三个声部。' },
  {
    mid: '32',
    hours: 41,
    content: '路边这种紫色小花叫诸葛菜，也叫二月兰。嫩叶能吃，但是路边的别吃。',
    icons: ['hyacinth'],
    address: '浙江省杭州市钱塘区'
  },
  {
    mid: '15',
    hours: 52,
    content: '新做的小凳子，榫卯的，一颗钉子都没有。做了两把，另一把还没有主人。',
    icons: ['chair+hammer-and-wrench', 'wood']
  },
  {
    mid: '34',
    hours: 60,
    content:
      '论文改到第七稿。\n\n第一稿：导师说方向很好。\n第二稿：导师说再想想。\n第三稿：导师说不如回到第一稿。\n第四稿到第六稿不提也罢。\n\n有没有人愿意周末陪我去看个展，聊点和论文完全没有关系的事情？比如为什么食堂的番茄炒蛋永远是甜的，比如猫到底认不认得自己的名字。'
  },
  { mid: '25', hours: 74, content: '提醒大家：洗牙不会把牙洗松。', icons: ['tooth+sparkles'] },
  { mid: '17', hours: 90, content: '下班，一身面包香。', icons: ['cookie+crescent-moon'] },
  { mid: '1', hours: 120, content: '凌晨四点的文三路，只有我和扫街的师傅。', icons: ['night-with-stars'] }
]

export function playMoments(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  // The defaults make a row without pictures, video or place publish empty values instead of
  // undefined.
  for (const { mid, hours, content, icons = [], video = '', address = '', comments = [] } of moments)
    ago(hours * HOUR, () => {
      const by = person(mid)
      // A position is given away only together with a place name. The moment of member 26 gets the
      // author's coordinates as text; that of member 29 has no address, so both become empty
      // strings.
      const { lat, lng } = address ? by.at : { lat: '', lng: '' }
      const photo = icons.map(name => picture(name, 600, 600))
      const moment = publish(world, 'moment', by, { content, photo, photo_show: [], video, address, lat: String(lat), lng: String(lng) })
      // Decided before the comments are added, so the seeded moments do not depend on the state
      // that `publish` gives them.
      decide(moment, 'shown')
      const say = (writer: string, text: string, more?: Partial<Comment>) => comment(world, moment, person(writer), text, more)
      for (const [writer, text, likes = 0, answers = []] of comments) {
        // The returned comment is kept because the answers need it as their target.
        const to = say(writer, text, { likes })
        // Each answer points to the top comment, even when it reacts to another answer. The five
        // answers below member 30's first comment therefore form one flat list in table order.
        for (const [one, answer] of answers) say(one, answer, { to })
      }
    })
}
