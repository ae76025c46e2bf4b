/*
 * Builds the reading section: two levels of categories, twelve finished articles and the comments
 * under three of them. Small string helpers assemble the HTML of a body, and article() completes
 * the handwritten parts with an id, a date and figures. The ids come from a counter shared by the
 * calls, so they follow the order of the array. The comments are keyed by those ids, which ties
 * the two tables together by position.
 */
import { picture, signPicture } from '../pictures'
import type { Article } from '../world/articles'

/**
 * A child id starts with its parent's id: '21' belongs to '2'. Articles point here through one_id
 * and two_id, so changing an id means changing the articles that carry it. Categories with an
 * empty list have no second level, and their articles leave two_id at ''.
 */
export const articleCategories = [
  {
    id: '1',
    name: '城市漫步',
    list: [
      { id: '11', name: '户外' },
      { id: '12', name: '亲子' }
    ]
  },
  {
    id: '2',
    name: '街头好店',
    list: [
      { id: '21', name: '吃喝' },
      { id: '22', name: '老手艺' }
    ]
  },
  { id: '3', name: '生活指南', list: [] },
  { id: '4', name: '湖畔公告', list: [] }
]

/**
 * Wraps each argument in its own paragraph and joins them without a separator. The lines go in as
 * HTML, so a literal angle bracket has to be written as an entity.
 */
const text = (...lines: string[]) => lines.map(line => `<p>${line}</p>`).join('')
const heading = (line: string) => `<h2>${line}</h2>`
/**
 * Compares tone with undefined because 0 is a valid tone: a truthiness test would drop the 0 that
 * the hotpot article passes. An empty caption adds no span, since && then yields the empty string
 * itself.
 */
const image = (icons: string, caption = '', tone?: number) =>
  `<p style="text-align:center"><img src="${picture(icons, 900, 560, tone === undefined ? {} : { tone })}" alt="${caption}" style="border-radius:8px">${caption && `<span style="color:#646C78;font-size:12px">${caption}</span>`}</p>`

/**
 * What an article must bring: the four picked fields, icons and tone. Partial<Article> lets it
 * also set a field that article() would otherwise generate, as the bookshop does with replytype.
 */
type Parts = Pick<Article, 'title' | 'one_id' | 'summary' | 'content'> & { icons: string; tone: number } & Partial<Article>
/** Authors by pen name. */
const authors: Record<string, [icon: string, nickname: string]> = {
  阿飞骑车去: ['man', '骑车的阿飞'],
  小满的周末: ['woman-office-worker', '林小满'],
  橘子汽水: ['girl', '橘子汽水']
}
/**
 * A name without an entry destructures an empty array, so icon is undefined and the face falls
 * back to a sign. The default author, 湖畔编辑部, takes that path.
 */
const faceOf = (author: string) => {
  const [icon, of] = authors[author] ?? []
  return icon ? picture(icon, 200, 200, { of }) : signPicture('湖畔')
}

let next = 0
/**
 * Takes icons and tone out of the parts, because they only feed the cover picture and do not
 * belong in the result. The counter goes up before the object is built, so ids start at 1 and the
 * id, date and figures use the same number.
 */
function article({ icons, tone, author = '湖畔编辑部', ...parts }: Parts): Article {
  next++
  // Figures derive from the number, so they are the same at each start. Article 6 gets browse 320
  // + 4398 = 4718, likenum 102 % 90 = 12 and release_time 12-21. Two articles share a day, and the
  // 47th would reach day 00. The parts are spread last so that their two_id, replytype or advs
  // replace the defaults.
  return {
    id: String(next),
    listshow: next % 3 === 1 ? 0 : 1,
    two_id: '',
    author,
    author_img: faceOf(author),
    display_img: picture(icons, 900, 450, { tone }),
    browse: 320 + ((next * 733) % 5200),
    likenum: (next * 17) % 90,
    release_time: `12-${String(24 - Math.ceil(next / 2)).padStart(2, '0')}`,
    replytype: '0',
    advs: [],
    ...parts
  }
}

/**
 * New articles belong at the end: one inserted earlier shifts the ids behind it, and with them the
 * dates, the figures and the match with the comments below. The list runs from newest to oldest,
 * because the date falls as the number grows.
 */
export const seededArticles: Article[] = [
  article({
    title: '湖滨绿道：骑行 12 公里，刚好赶上一场日落',
    one_id: '1',
    two_id: '11',
    icons: 'national-park+bicycle',
    tone: 2,
    author: '阿飞骑车去',
    summary: '从断桥出发，慢慢骑，走走停停两个小时。哪里能停车，哪里有水喝，哪个弯道的光最好，都写在这里了。',
    content:
      text(
        '杭州人说“出去透口气”，多半说的是湖滨绿道。它不难骑，没有陡坡，全程 12 公里，走走停停两个小时刚好。',
        '我一般下午三点半出发。太阳已经不晒，等骑到南山路，光正好从树缝里漏下来。'
      ) +
      image('bicycle+deciduous-tree', '南山路的梧桐，十二月还没落完', 2) +
      heading('怎么骑') +
      text('起点在断桥边的共享单车点，沿着白堤往孤山方向。这一段人多，推着走也不丢人。过了西泠桥右转，路一下子宽起来。') +
      '<ul><li>0 到 3 公里：白堤，人多，慢行</li><li>3 到 8 公里：杨公堤，六座小桥，起伏最舒服的一段</li><li>8 到 12 公里：南山路回湖滨，看日落</li></ul>' +
      heading('在哪里停下来') +
      text('花港观鱼的东门有饮水点和干净的洗手间。再往前两百米有一排长椅，对着雷峰塔，日落前二十分钟去占位置。') +
      image('sunset+duck', '冬天四点五十分，太阳落到宝石山后面', 1) +
      text('骑完回到湖滨，钻进小巷吃一碗片儿川。腿是酸的，面是烫的，这一天就算没白过。')
  }),
  article({
    title: '龙井茶村：炒一锅自己的茶',
    one_id: '1',
    two_id: '11',
    icons: 'tea-hills+teapot',
    tone: 7,
    author: '小满的周末',
    summary: '茶农沈师傅炒了四十年茶，手上没有一个泡。他说秘诀只有一句：别怕烫，也别逞强。',
    content:
      text('沿龙井路一直往上，过了九溪的岔口，空气里就有了炒青的味道。') +
      image('tea-hills', '茶园的早上，雾还没散', 2) +
      text(
        '沈师傅家的院子在村子最里面。春天忙着赶头茬，冬天闲下来，他愿意教人炒茶。一口铁锅，二两青叶，四十分钟。',
        '“抓、抖、搭、捺、甩。”他一边说一边示范，叶子在手底下听话得像水。轮到我，第一把就粘了锅。'
      ) +
      heading('去之前') +
      text('提前一天打电话，周末要排队。穿旧一点的衣服，茶汁洗不掉。炒好的茶可以带走，装在牛皮纸袋里，写上自己的名字。') +
      image('teacup-without-handle+cookie', '自己炒的茶，焦了一点，也好喝', 7) +
      text('下山的时候天快黑了，车里全是茶香。'),
    goods: {
      id: '201',
      name: '一叶茶馆 双人品茶 + 茶点四样',
      thumb: picture('teacup-without-handle+cookie', 400, 400),
      price: '88.00',
      oldprice: '168.00'
    },
    goods_plugin: 'groupon',
    goods_url: 'pages/subPages/goods/index?type=2&id=201'
  }),
  article({
    title: '江边游乐场的夜场票只要一半，但我更喜欢它关灯前的十分钟',
    one_id: '1',
    two_id: '12',
    icons: 'ferris-wheel+balloon',
    tone: 4,
    author: '橘子汽水',
    summary: '下午五点以后入场半价。带孩子去的，先坐摩天轮，再去排旋转木马。',
    content:
      text('江边游乐场开了二十多年，设备翻新过，门口卖棉花糖的阿姨没有换。') +
      image('ferris-wheel+fireworks', '摩天轮转一圈十三分钟', 4) +
      text('下午五点以后是夜场，票价只要一半。人比白天少，灯一亮，什么都变得好看。') +
      heading('带孩子的顺序') +
      '<ol><li>先坐摩天轮，赶上天色由蓝变黑</li><li>旋转木马六点半以后不用排队</li><li>碰碰车放最后，孩子玩完正好累了</li></ol>' +
      image('carousel-horse+balloon', '', 5) +
      text('九点闭园。最后十分钟音乐会停下来，只剩江风和远处的船。那是我最喜欢的时候。'),
    advs: [
      {
        img: picture('ferris-wheel+balloon', 900, 480, { title: '夜场半价', text: '每天 17:00 起', tone: 4 }),
        url: 'pages/mainPages/index/diypage?type=14'
      },
      { img: picture('carousel-horse+sparkles', 900, 480, { title: '亲子周末', text: '一大一小 99 元', tone: 5 }), url: '' }
    ]
  }),
  article({
    title: '老仓库书店：靠窗的座位要早到',
    one_id: '2',
    two_id: '22',
    icons: 'bookshop+hot-beverage',
    tone: 1,
    replytype: '1',
    summary: '粮仓改的书店，三层楼高的书墙，只有六个靠窗的座位。',
    content:
      text('书店在运河边，从前是粮仓。墙上还留着当年的编号，“丙 · 叁”。') +
      image('books+candle', '旧书按斤卖，新书按本卖', 1) +
      text(
        '老板以前是木匠，书架是他自己打的。他说木头和书是亲戚，放在一起，屋子里就有一种好闻的味道。',
        '靠窗的座位只有六个，上午十点开门，九点四十就有人等。下午两点到四点，光会从高窗落到桌上，慢慢移动，像有人替你翻页。'
      ) +
      heading('小贴士') +
      text('咖啡 22 元可以续一杯。书可以随便看，折角要赔。二楼有一面留言墙，我在上面看到一句话：“等雨停，结果看完了一本书。”') +
      image('hot-beverage+open-book', '', 7)
  }),
  article({
    title: '寒潮来了，家里的水管要不要包？一篇说清楚',
    one_id: '3',
    icons: 'snow-street+snowman',
    tone: 3,
    summary: '零下三度以下才需要。三样东西，十分钟，二十块钱。',
    content: text(
      '露在外面的水管，零下三度以下要包。旧毛巾、塑料袋、胶带，三样就够。',
      '晚上睡前把水龙头开一条线，让水慢慢流。真的冻住了，用温水，不要用开水。'
    )
  }),
  article({
    title: '早上七点的第一炉可颂，住在信义坊的人都闻得到',
    one_id: '2',
    two_id: '21',
    icons: 'croissant+butter',
    tone: 7,
    author: '橘子汽水',
    summary: '麦田烘焙的老板每天四点起床。',
    content:
      text('黄油是从前一天晚上开始叠的，一共二十七层。') +
      image('bread+glass-of-milk', '等可颂的时候，先来一片吐司', 7) +
      text('七点开门，八点半基本卖完。')
  }),
  article({
    title: '三十五块钱剪一次头发，老陈理发店为什么总在排队',
    one_id: '2',
    two_id: '22',
    icons: 'barbershop+barber-pole',
    tone: 3,
    summary: '他记得每个老客人的发旋在哪边。',
    content: text('老陈在古墩路剪了二十六年头发。他不办卡，不推销，剪完会用热毛巾擦一下脖子。') + image('scissors+mirror', '', 3)
  }),
  article({
    title: '老街夜市本周六重新开街',
    one_id: '4',
    icons: 'night-market+red-paper-lantern',
    tone: 0,
    replytype: '2',
    summary: '一百二十个摊位，晚上五点到十一点。',
    content: text('老街夜市完成改造，本周六起每晚 17:00 到 23:00 开放。请尽量乘坐地铁前往，沿线停车位有限。')
  }),
  article({
    title: '带三岁的孩子逛运河，这条路线不用抱',
    one_id: '1',
    two_id: '12',
    icons: 'ferry+duck',
    tone: 6,
    author: '小满的周末',
    summary: '全程平路，两个沙坑，一个能看大船的台阶。',
    content: text('从大关桥下去，推车全程能走。') + image('bridge-at-night', '天黑以后，桥上的灯会亮到十点', 6)
  }),
  article({
    title: '冬天最暖和的七家店：一口锅、一盏灯、一个认得你的老板',
    one_id: '2',
    two_id: '21',
    icons: 'pot-of-food+hot-pepper',
    tone: 0,
    summary: '从巷口的馄饨摊到湖边的火锅店，我们走了一个星期，只挑自己会再去的。',
    content: text('不按名气排，按走进去第一口气的温度排。') + image('steaming-bowl+chopsticks', '', 0)
  }),
  article({
    title: '湖畔卡会员日规则调整说明',
    one_id: '4',
    icons: 'credit-card',
    tone: 4,
    replytype: '2',
    summary: '每周三满减翻倍，全城商家参加。',
    content: text('自本月起，会员日固定为每周三。')
  }),
  article({
    title: '搬家前一周，每天只做一件事',
    one_id: '3',
    icons: 'package+potted-plant',
    tone: 1,
    summary: '七张清单，抄下来贴在冰箱上。',
    content: text('第一天，扔东西。第二天，还是扔东西。')
  })
]

/**
 * Keys are article ids; the numeric literals become the strings '1', '2' and '4'. An article
 * without comments has no key, so a lookup gives undefined. Article 1 gets three written comments
 * and nine generated ones: their mids run from 13 to 20, and the ninth wraps round to 13. Inside
 * that map, text is the comment and hides the paragraph helper of the same name.
 */
export const seededArticleComments: Record<string, { mid: string; text: string; reply?: string; likes: number }[]> = {
  1: [
    { mid: '12', text: '上周带孩子骑了后半段，长椅那里真的可以看到日落，谢谢推荐！', reply: '太好了，下次试试早上，湖面有雾。', likes: 12 },
    { mid: '18', text: '杨公堤那段下坡注意减速，人多。', likes: 5 },
    { mid: '11', text: '我骑了三十年了，还是看不够。', likes: 31 },
    ...[
      '请问电动车能进吗？',
      '周六组队吗',
      '片儿川是哪一家？',
      '收藏了',
      '断桥那边现在能停车吗，开车过去方便不方便？想带爸妈一起去走走，他们不骑车。',
      '拍照好看',
      '风大，记得戴手套',
      '南门的厕所在维修',
      '已经骑完，腿酸，值得'
    ].map((text, index) => ({ mid: String(13 + (index % 8)), text, likes: index % 3 }))
  ],
  2: [{ mid: '20', text: '沈师傅人特别好，走的时候还送了一把新茶。', likes: 8 }],
  4: [{ mid: '17', text: '留言墙上那句话是我写的！', reply: '那你一定要再来一次。', likes: 46 }]
}
