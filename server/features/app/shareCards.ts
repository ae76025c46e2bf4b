/*
 * Builds title, text and picture for a shared link to a single thing. cardOfPage splits the link
 * into route and query, picks a maker by route and lets it look the thing up in the world. A maker
 * returns undefined if it finds nothing, and the caller then keeps the platform's own card.
 * Because of this, an outdated link still gives a usable share.
 */
import { picture } from '../../pictures'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import { bargainPrice } from '../../world/bargains'
import { businessesOf } from '../../world/directory'
import { shownCards } from '../../world/businessCards'
import { goodsOf, priceOf, type Goods } from '../../world/goods'
import { doerOf } from '../../world/homemaking'
import { listingsOf } from '../../world/listings'
import { nameOf } from '../../world/messages'
import { yuan } from '../../world/money'
import { storeOf } from '../../world/stores'
import { jobCard } from '../jobs'

/**
 * These keys are spread over the answer of Shareinfo, so a field added here would also replace one
 * of the same name there.
 */
interface Card {
  title: string
  desc: string
  img: string
}
/**
 * The query comes straight from the link, so any value may be missing and all of them are text.
 */
type Maker = (world: World, query: Partial<Record<string, string>>) => Card | undefined

/**
 * Goods for 200 points give 200积分, with +¥ and the amount added if there is a price as well.
 * Without points it is the amount alone, or 免费 if the price is 0.
 */
function priceOfGoods(item: Goods) {
  const price = priceOf(item)
  if (!item.points) return price ? `¥${yuan(price)}` : '免费'
  return `${item.points}积分${price ? `+¥${yuan(price)}` : ''}`
}

const ofGoods: Maker = (world, { id, goods_id }) => {
  // Pages differ in the name of this parameter. id wins if the link has both.
  const item = goodsOf(world, id ?? goods_id)
  return item && { title: item.title, desc: `${priceOfGoods(item)} · ${item.store.storename}`, img: item.logo }
}

const ofStore: Maker = (world, { sid, hotelid }) => {
  // Hotels are stores too, and their page passes the store's sid as hotelid.
  const store = storeOf(world, sid ?? hotelid)
  return store && { title: store.storename, desc: `${store.category} · ${store.address}`, img: store.logo }
}

const ofPost: Maker = (world, { id }) => {
  // Searches the listings of this one kind, so the id of a job or a house finds nothing here.
  const post = listingsOf(world, 'post').find(one => one.id === id)
  if (!post) return undefined
  const { content, img, hidevideo, share_title } = post.form
  // Paid pictures don't appear on the share card.
  const [first] = Number(hidevideo) ? [] : img
  return {
    title: String(share_title || content.slice(0, 30)),
    desc: content.slice(0, 60),
    img: first ?? picture('speech-balloon', 500, 500)
  }
}

const ofBargain: Maker = (world, { bargin_id }) => {
  const bargain = world.bargains.find(({ id }) => id === bargin_id)
  if (!bargain) return undefined
  // of.price is the lowest price that the bargain can reach, while bargainPrice gives where it
  // stands now.
  const { by, of } = bargain
  return {
    title: `帮${by.nickname}砍一刀：${of.title}`,
    desc: `已砍到 ¥${yuan(bargainPrice(bargain))}，最低 ¥${yuan(of.price)}`,
    img: of.logo
  }
}

const ofHelp: Maker = (world, { id }) => {
  const campaign = world.helpCampaigns.find(one => one.id === id)
  // The campaign's share line becomes the headline and its title moves to the description. The
  // picture is drawn from the campaign's icons.
  return campaign && { title: campaign.share, desc: campaign.title, img: picture(campaign.icons, 500, 500) }
}

const ofHouse: Maker = (world, { house_id }) => {
  const house = listingsOf(world, 'house').find(one => one.id === house_id)
  // The ?? '' stands inside String because a missing value would otherwise become the word
  // undefined.
  return house && { title: house.form.title, desc: String(house.form.address ?? ''), img: String(house.form.cover_image ?? '') }
}

const ofCard: Maker = (world, { cardid }) => {
  // Searches shownCards and not all cards, so a card outside that list falls back to the
  // platform's share card.
  const card = shownCards(world).find(({ id }) => id === cardid)
  if (!card) return undefined
  const { name, position, company, logo } = card.form
  // filter drops an empty company or position, so no stray space is left at either end.
  return { title: `${name}的名片`, desc: [company, position].filter(Boolean).join(' '), img: logo }
}

const ofBusiness: Maker = (world, { id, sid }) => {
  // An id in the link decides alone; sid is used if there is none, to find the entry that belongs
  // to a store.
  const business = businessesOf(world).find(one => (id ? one.id === id : one.store?.sid === sid))
  // The address stands in for an empty description as well as a missing one, hence || and not ??.
  return (
    business && { title: business.form.name, desc: business.form.desc || business.form.address, img: storedAddress(business.form.logo) }
  )
}

/**
 * The default for headline_id reads id, so id must stay before it in the pattern. Links with
 * either name work, and headline_id wins.
 */
const ofArticle: Maker = ({ articles }, { id, headline_id = id }) => {
  const article = articles.find(one => one.id === headline_id)
  return article && { title: article.title, desc: article.summary, img: article.display_img }
}

const ofJob: Maker = (world, { id }) => {
  const job = listingsOf(world, 'job').find(one => one.id === id)
  if (!job) return undefined
  // Takes the salary text and the employer from the card that the job lists use, so both show the
  // same wording.
  const { title, salary, release } = jobCard(world, job)
  return { title: `招聘：${title}`, desc: `${salary} · ${release.name}`, img: release.logo }
}

const ofService: Maker = (world, { id }) => {
  const service = listingsOf(world, 'service').find(one => one.id === id)
  // The doer is looked up after the service is known to exist. A service without a doer still gets
  // a card, with an empty description.
  const doer = service && doerOf(service)
  return service && { title: service.form.title, desc: doer ? nameOf(doer) : '', img: storedAddress(service.form.thumb) }
}

const ofLottery: Maker = ({ lotteries }, { id }) => {
  const lottery = lotteries.find(one => one.id === id)
  return lottery && { title: lottery.title, desc: '购物攒抽奖码，到点开奖', img: picture(lottery.icons, 500, 500) }
}

const ofDrawGame: Maker = ({ drawGames }, { id }) => {
  const game = drawGames.find(one => one.id === id)
  return game && { title: game.title, desc: '每天都能免费抽', img: picture('wrapped-gift+sparkles', 500, 500) }
}

/**
 * Keys are routes without a leading slash or query, exactly as they stand before the ? of a link.
 * A new page about a single thing needs an entry here, or it is shared with the platform's card.
 * Pages that show the same kind of thing share a maker, which is why some makers accept two
 * parameter names.
 */
const makers: Partial<Record<string, Maker>> = {
  'pages/subPages/goods/index': ofGoods,
  'pages/subPages2/coursegoods/coursegoods': ofGoods,
  'pages/subPages/group/assemble/assemble': ofGoods,
  'pagesA/HomePageCustomization/ProductDetails/ProductDetails': ofGoods,
  'pages/mainPages/store/index': ofStore,
  'pagesA/HomePageCustomization/BusinessDetails/BusinessDetails': ofStore,
  'pagesA/merchantcustomization/merchantcustomization': ofStore,
  'pagesA/hotelhomepage/Hoteldetails/Hoteldetails': ofStore,
  'pages/mainPages/headline/headlineDetail': ofArticle,
  'pages/subPages2/hirePlatform/recruitmentDetails/recruitmentDetails': ofJob,
  'pages/subPages2/homemaking/homemakingDetails/homemakingDetails': ofService,
  'pages/subPages2/lottery/lotteryIndex/lotteryIndex': ofLottery,
  'pages/subPages2/drawGame/drawGame': ofDrawGame,
  'pages/subPages/postDetails/postDetails': ofPost,
  'pages/subPages/bargin/barginDetail/barginDetail': ofBargain,
  'pages/subPages/friendshelp/friendshelp': ofHelp,
  'pages/subPages/businesscard/carddetail/carddetail': ofCard,
  'pages/subPages2/phoneBook/logistics/logistics': ofBusiness,
  'pages/subPages2/houseproperty/realestatedetails/realestatedetails': ofHouse,
  'pages/subPages2/houseproperty/secondhanddetails/secondhanddetails': ofHouse,
  'pages/subPages2/houseproperty/rentaldetailspage/rentaldetailspage': ofHouse
}

/** The share card of a page about a single thing. Other pages have none. */
export function cardOfPage(world: World, link = ''): Card | undefined {
  // pages/mainPages/store/index?sid=2 splits into the route and sid=2. A link without a ? leaves
  // query undefined, which URLSearchParams treats as empty, so the maker runs with no values.
  const [route = '', query] = link.split('?')
  // If a parameter occurs twice, fromEntries keeps the last value.
  return makers[route]?.(world, Object.fromEntries(new URLSearchParams(query)))
}
