import { pageLink } from '@/app/links'
import type { PlatformInfo } from '@/app/records'
import { isOn, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { ThreadComment } from '@/components/comments'
import { activityLink, goodsLink, storefront } from '@/links'

/** A classified post as the lists bring it. */
export interface ClassifiedPost {
  id: Id
  mid?: Id
  /** Names of the second-level and the first-level category. */
  type?: string | null
  onetype?: string | null
  content?: string
  keyword?: List<string>
  img?: List<string>
  video_link?: string | null
  video_img_link?: string | null
  /** Size of the first picture. */
  setwidth?: Id
  setheight?: Id
  createtime?: string
  nickname?: string
  avatar?: string
  /** In part until the reader may call. */
  phone?: string | null
  /** 1: calling the author takes the member card. */
  tipsflag?: Flag
  anonystatus?: Flag
  levelname?: string | null
  levelcolor?: string
  attestation?: { attestation?: Flag; bondflag?: Flag } | null
  distances?: string | null
  /** "1" while an item is on sale in the post. */
  transferstatus?: Id
  transfermoney?: Amount
  linkid?: Id | null
  linkplugin?: Id
  linkname?: string
  linkthumb?: string
  /** Number of red packets attached. */
  package?: Id
  look?: Id
  share?: Id
  fabulous_num?: Id
  is_fabulous?: Flag
  fabulous_avatar?: List<string>
  /** The newest comments. */
  comment_list?: { list?: List<ThreadComment>; /** How many there are. */ allnum?: Id } | null
  top?: Id
  /** Of an advert that stands between the posts. */
  thumb?: string
  link?: string
}

const ADVERT = 'advertisementId'

/** Whether readers may know who wrote it. */
export const hasAuthor = ({ mid, anonystatus }: Pick<ClassifiedPost, 'mid' | 'anonystatus'>) =>
  Number(mid) > 0 && Number(anonystatus ?? 0) === 0

/** Where nobody can be called, the button says so by its absence, unless the number is what members get. */
export const showsPhone = ({ phone, tipsflag }: ClassifiedPost) => !!phone || isOn(tipsflag)

export const categoryOf = (post: ClassifiedPost) => post.type || post.onetype || ''
export const isTopped = (post: ClassifiedPost) => Number(post.top) > 0
export const hasLink = (post: ClassifiedPost) => Number(post.linkid) > 0
export const showsWaterfall = ({ newpocket }: PlatformInfo) => Number(newpocket) === 2

export type PostLayout = 'advert' | 'bubble' | 'topped' | 'compact' | 'none'

/** Which card the platform has chosen. Where it wants the waterfall, there is no card. */
export function postLayout(post: ClassifiedPost, { newpocket }: PlatformInfo, full: boolean): PostLayout {
  if (post.id === ADVERT) return 'advert'
  if (full || (newpocket != null && Number(newpocket) === 0)) return 'bubble'
  if (Number(newpocket) !== 1) return 'none'
  return isTopped(post) ? 'topped' : 'compact'
}

/** The small pictures of a card. */
export function cardPictures(post: ClassifiedPost, layout: PostLayout, imgnum?: Id): string[] {
  const pictures = listOf(post.img)
  if (layout === 'bubble') return post.video_link || !Number(imgnum) ? pictures : pictures.slice(0, Number(imgnum))
  if (layout !== 'topped') return []
  // The first picture stands large above the others, or a video in its place.
  if (pictures.length > 2) return pictures.slice(1)
  return post.video_link || post.video_img_link ? pictures : []
}

/** Kinds of goods, as their page knows them. */
const linkedGoods: Record<string, number> = { 1: 1, 2: 2, 3: 3, 4: 7, 5: 5 }

/** The page of the goods, store, activity or lottery that a post links to. */
export function linkedPage({ linkid, linkplugin }: ClassifiedPost): string {
  const kind = linkedGoods[linkplugin ?? '']
  if (kind) return goodsLink(linkid!, kind)
  if (Number(linkplugin) === 6) return storefront(linkid!)
  if (Number(linkplugin) === 7) return activityLink(linkid!)
  return pageLink('pages/subPages2/lottery/lotteryIndex/lotteryIndex', { id: linkid })
}

/** The post after a member has liked it, or taken that back. */
export function withLike<P extends ClassifiedPost>(post: P, liked: boolean, avatar?: string): P {
  const others = listOf(post.fabulous_avatar).filter(one => one !== avatar)
  return {
    ...post,
    is_fabulous: liked ? 1 : 0,
    fabulous_num: Math.max(0, (Number(post.fabulous_num) || 0) + (liked ? 1 : -1)),
    fabulous_avatar: liked && avatar ? [...others, avatar] : others
  }
}

/** A host's list after one of its posts was liked, or that taken back. */
export const likeInList = <P extends ClassifiedPost>(posts: P[], id: Id, liked: boolean, avatar?: string): P[] =>
  posts.map(post => (post.id === id && isOn(post.is_fabulous) !== liked ? withLike(post, liked, avatar) : post))

/** An empty list where there is none. */
export type PostAdvert = { thumb?: string; link?: string } | [] | null

/** One page of posts, followed by the platform's advert. An empty page and the waterfall have none. */
export function withAdvert(
  list: List<ClassifiedPost> | undefined,
  advert: PostAdvert | undefined,
  platform: PlatformInfo
): ClassifiedPost[] {
  const posts = listOf(list)
  const found = recordOf(advert)
  if (!posts.length || !found || showsWaterfall(platform)) return posts
  return [...posts, { ...found, id: ADVERT }]
}

/** Whole minutes that are credited for watching. The first minute counts once it is over. */
export const watchedMinutes = (seconds: number) => (seconds > 60 ? Math.floor(seconds / 60) : 0)
