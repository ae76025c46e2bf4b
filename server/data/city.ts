/*
 * Builds a complete world whose clock starts thirty days ago and is then brought up to now.
 * createCity first fills in the standing data, such as stores, goods and listings, then lets
 * addVoices attach comments, likes and reviews to it. After that the play functions register
 * scenes through ago, and passTime receives the present as its target. Both the standing data and
 * the scenes get their times through uneven, which keeps them in one consistent order. The
 * sequence matters, because later steps look up what earlier ones put into the world.
 */
import type { World } from '../world'
import type { Comment } from '../world/comments'
import { passTime } from '../world/deadlines'
import { keepOnSale } from '../world/goods'
import { memberOf } from '../world/people'
import { DAY, HOUR, later } from '../world/time'
import { cityActivities } from './activities'
import { seededArticleComments, seededArticles } from './articles'
import { certifyCity } from './attestations'
import { discountCards } from './benefits'
import { billOffers } from './bills'
import { cityBusinesses } from './businesses'
import { cityCards } from './businessCards'
import { playChats } from './chats'
import { cityDating, playDating } from './dating'
import { playMoments } from './datingMoments'
import { cityDrivers, playDistribution } from './distribution'
import { cookMenus } from './dishes'
import { playDraws } from './draws'
import { errandProjects, playErrands } from './errands'
import { playFriends } from './friends'
import { playGames } from './games'
import { playGifts } from './gifts'
import { cityGoods, SALE } from './goods'
import { cityDemands } from './demands'
import { cityHomemaking, playHomemaking } from './homemaking'
import { openHotels, playHotels } from './hotels'
import { cityHouses } from './houses'
import { cityJobs, cityResumes, playHiring } from './jobs'
import { cityApplicants } from './joining'
import { playBackOffice } from './backOffice'
import { playMatchmakers } from './matchmakers'
import { people } from './people'
import { cityPosts, seededComments } from './posts'
import { playReservations } from './carService'
import { cityTrips, playTrips } from './rides'
import { playStoreDays } from './storeDays'
import { cityTables } from './tables'
import { playStory } from './story'
import { cityNews } from './storeNews'
import { openStalls, playStalls } from './stalls'
import { playStallVisits } from './stallVisits'
import { seededStores } from './stores'
import { playViewings } from './viewings'
import { playWallets } from './wallets'

/**
 * Length of the history. Ages given to ago have to stay below it, because the delay is PAST minus
 * the age and would otherwise turn negative.
 */
const PAST = 30 * DAY

/** The story uses whole hours and days. This adds believable minutes and seconds and keeps the order of events. */
function uneven(time: number) {
  // Each whole hour gets a fixed shift, and the rest of the hour is squeezed into the time left
  // after it, so results never cross into the next hour and the order holds. One hour becomes
  // about 1:22:07 and one and a half hours about 1:41:04. In the first hour the shift is 0, so
  // ages below an hour stay as they are. Nothing is random: equal ages give equal results.
  const hour = Math.floor(time / HOUR)
  const shift = (hour * 1_327_411) % HOUR
  return hour * HOUR + shift + ((time % HOUR) * (HOUR - shift)) / HOUR
}

/** Creates a new city with a month of history. */
export function createCity(): World {
  const start = Date.now()
  // The first generated id is "1001", which keeps new ids apart from small seeded ones such as
  // member "1".
  let id = 1000
  // Stores and articles are cloned so that changes in this world don't reach the seeds, which the
  // next call of createCity reads again.
  const world: World = {
    clock: { now: start - PAST, isPast: true, jobs: [] },
    members: people(),
    sessions: new Map(),
    stores: structuredClone(seededStores),
    applicants: [],
    goods: [],
    dishCategories: [],
    dishes: [],
    cart: [],
    tables: [],
    rooms: [],
    listings: [],
    applications: [],
    articles: structuredClone(seededArticles),
    addresses: [],
    orders: [],
    errandProjects,
    billOffers,
    cardDiscounts: discountCards,
    entries: [],
    packets: [],
    gifts: [],
    teams: [],
    transfers: [],
    withdrawals: [],
    bargains: [],
    helpCampaigns: [],
    splitCampaigns: [],
    prizes: [],
    drawGames: [],
    lotteries: [],
    promotionTasks: [],
    hunts: [],
    drivers: [...cityDrivers],
    viewings: [],
    houseReports: [],
    marks: [],
    comments: [],
    messages: [],
    payments: new Map(),
    nextId: () => String(++id)
  }
  // Each member can be reached by a token made from the mid; the two fixed tokens below are
  // further names for members 1 and 3.
  for (const member of world.members) world.sessions.set(`local-${member.mid}`, member)
  world.sessions.set('local-token', memberOf(world, '1')!)
  world.sessions.set('no-phone-token', memberOf(world, '3')!)
  openHotels(world)
  const stallGoods = openStalls(world, start)
  // Terms are staggered by nine days: the first store runs for 90 days from now, the second for
  // 99.
  for (const [index, store] of world.stores.entries()) store.until = start + (90 + index * 9) * DAY
  world.applicants = cityApplicants(world)
  world.tables = cityTables(world)
  // This assignment replaces the whole array, which is why the goods returned by openStalls are
  // held back and merged here.
  world.goods = [...cityGoods(world, start), ...cityActivities(world, start), ...stallGoods]
  world.listings = [
    ...cityPosts(world, start),
    ...cityJobs(world, start),
    ...cityTrips(world, start),
    ...cityResumes(world, start),
    ...cityHouses(world, start),
    ...cityDemands(world, start),
    ...cityHomemaking(world, start),
    ...cityBusinesses(world, start),
    ...cityCards(world, start),
    ...cityDating(world, start),
    ...cityNews(world, start)
  ]
  cookMenus(world)
  // Needs the posts, articles and goods in place, and has to come before the next line so that the
  // new comments are shifted too.
  addVoices(world, start)
  // Changes the age and not the date itself. Comments stay behind their post because uneven keeps
  // the order, even for differences of a few milliseconds.
  for (const one of [...world.listings, ...world.comments]) one.at = start - uneven(start - one.at)
  // Turns an age, counted back from now, into a delay from the start of the history: a scene of
  // six days ago is scheduled a little over 24 days minus its shift after the beginning.
  const ago = (time: number, scene: () => void) => later(world, PAST - uneven(time), scene)
  playStory(world, ago)
  playStoreDays(world, ago)
  playHomemaking(world, ago)
  playHotels(world, ago)
  playStalls(world, ago)
  playStallVisits(world, ago)
  playViewings(world, ago)
  playTrips(world, ago)
  playReservations(world, ago)
  playHiring(world, ago)
  playBackOffice(world, ago)
  certifyCity(world)
  playChats(world, ago)
  playDating(world, ago)
  playMatchmakers(world, ago)
  playMoments(world, ago)
  playDistribution(world, ago)
  playWallets(world, ago)
  playGifts(world, ago)
  playErrands(world, ago)
  playFriends(world, ago, start)
  playDraws(world, ago, start)
  playGames(world, ago, start)
  passTime(world, start)
  // Stays true until passTime has returned, so code that runs during the replay can tell history
  // from the present.
  world.clock.isPast = false
  for (const item of world.goods) if (!item.activity) keepOnSale(world, item, SALE)
  return world
}

/**
 * Goods take these in pairs by position, so the order decides who reviews what. With eleven
 * entries the pairs repeat after eleven goods.
 */
const reviews: [mid: string, stars: number, text: string, reply?: string][] = [
  ['37', 5, '和图片一样，份量很足，老板还送了小菜，下次带爸妈来。', '谢谢喜欢，等您再来！'],
  ['11', 4, '性价比不错，周末要排一会儿队。'],
  ['20', 5, '第二次买了，出示券码就能用，很方便。'],
  ['18', 4, '环境干净，店员讲得很清楚。', '感谢认可，我们会继续加油。'],
  ['12', 5, '带孩子去的，孩子很开心，推荐。'],
  ['13', 5, '住得近，一周来两三次，没失望过。'],
  ['19', 3, '东西没话说，就是高峰期叫号有点乱。', '已经加了一位同事专门叫号，抱歉让您久等。'],
  ['14', 5, '朋友推荐来的，比想象中好，拍照也好看。'],
  ['17', 4, '价格公道，没有隐形消费。'],
  ['31', 5, '老板记得我上次的要求，很贴心。', '老朋友了，应该的。'],
  ['2', 4, '忙完一天过来，刚刚好。']
]

/** Adds the reviews, comments and likes from before the story begins. */
function addVoices(world: World, start: number) {
  // Appends the comment and also returns it, so that a later answer can refer to it.
  const say = (on: object, mid: string, text: string, at: number, more: Partial<Comment> = {}) => {
    const made = { id: world.nextId(), on, by: memberOf(world, mid)!, text, at, ...more }
    world.comments.push(made)
    return made
  }
  const posts = world.listings.filter(({ kind }) => kind === 'post')
  posts.forEach((post, index) => {
    // Likes vary by position: the first post gets three, the second six, the third none, and so
    // on, taken from a window of members that moves on by one with each post.
    const friends = world.members.slice(3 + (index % 12)).slice(0, ((index + 1) * 3) % 9)
    for (const by of friends) world.marks.push({ kind: 'like', by, on: post, at: post.at })
    // Comments listed first get the latest time: nine milliseconds after the post, then eight. An
    // eleventh would be dated before the post itself.
    seededComments[post.id]?.forEach(([mid, text, answers = []], place) => {
      const root = say(post, mid, text, post.at + (9 - place))
      for (const [writer, to, answer] of answers) {
        // An answer refers to the latest comment that the addressed member has made on this post
        // so far, or to the root comment if there is none. Answers must therefore be listed after
        // what they answer.
        const answered = world.comments.filter(one => one.on === post && one.by.mid === to).at(-1) ?? root
        say(post, writer, answer, post.at + 9, { to: answered })
      }
    })
  })
  for (const [id, comments] of Object.entries(seededArticleComments)) {
    const article = world.articles.find(one => one.id === id)!
    comments.forEach(({ mid, text, reply, likes }, place) => say(article, mid, text, start - place * HOUR - DAY, { reply, likes }))
  }
  world.goods.forEach((item, index) => {
    // Only goods sold more than 50 times get reviews, always two. The sixth goods item gets the
    // last review and, after the wrap, the first, dated six and seven days ago. Only the first of
    // the two shows the logo.
    for (const turn of item.sold > 50 ? [0, 1] : []) {
      const [mid, stars, text, reply] = reviews[(index * 2 + turn) % reviews.length]!
      say(item, mid, text, start - (index + turn + 1) * DAY, { stars, reply, pictures: turn ? [] : [item.logo].filter(Boolean) })
    }
  })
}
