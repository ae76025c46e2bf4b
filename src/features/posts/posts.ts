import { pageLink } from '@/app/links'
import type { PlatformInfo } from '@/app/records'
import { isOn, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { ThreadComment } from '@/components/comments'
import { activityLink, goodsLink, storefront } from '@/links'

/** A classified post, as returned by the lists. */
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
  /** Partly masked until the reader may call. */
  phone?: string | null
  /** 1: calling the author requires the member card. */
  tipsflag?: Flag
  anonystatus?: Flag
  levelname?: string | null
  levelcolor?: string
  attestation?: { attestation?: Flag; bondflag?: Flag } | null
  distances?: string | null
  /** "1" while the post has an item for sale. */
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
  comment_list?: {
    list?: List<ThreadComment>
    /** Total number of comments. */
    allnum?: Id
  } | null
  top?: Id
  /** Picture of an advert between the posts. */
  thumb?: string
  link?: string
}

const ADVERT = 'advertisementId'

/** Whether readers may see the author. */
export const hasAuthor = ({ mid, anonystatus }: Pick<ClassifiedPost, 'mid' | 'anonystatus'>) =>
  Number(mid) > 0 && Number(anonystatus ?? 0) === 0

/** Whether to show the call button. Without a number, it is shown only if the number is reserved for card holders. */
export const showsPhone = ({ phone, tipsflag }: ClassifiedPost) => !!phone || isOn(tipsflag)

export const categoryOf = (post: ClassifiedPost) => post.type || post.onetype || ''
export const isTopped = (post: ClassifiedPost) => Number(post.top) > 0
export const hasLink = (post: ClassifiedPost) => Number(post.linkid) > 0
export const showsWaterfall = ({ newpocket }: PlatformInfo) => Number(newpocket) === 2

export type PostLayout = 'advert' | 'bubble' | 'topped' | 'compact' | 'none'

/** The card layout chosen by the platform. "none" if it uses the waterfall. */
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
  // The first picture, or the video, is shown large above the others.
  if (pictures.length > 2) return pictures.slice(1)
  return post.video_link || post.video_img_link ? pictures : []
}

/** Goods types used by the goods page, by link plugin. */
const linkedGoods: Record<string, number> = { 1: 1, 2: 2, 3: 3, 4: 7, 5: 5 }

/** The page of the goods, store, activity or lottery that a post links to. */
export function linkedPage({ linkid, linkplugin }: ClassifiedPost): string {
  const kind = linkedGoods[linkplugin ?? '']
  if (kind) return goodsLink(linkid!, kind)
  if (Number(linkplugin) === 6) return storefront(linkid!)
  if (Number(linkplugin) === 7) return activityLink(linkid!)
  return pageLink('pages/subPages2/lottery/lotteryIndex/lotteryIndex', { id: linkid })
}

/** Returns the post with the member's like added or removed. */
export function withLike<P extends ClassifiedPost>(post: P, liked: boolean, avatar?: string): P {
  const others = listOf(post.fabulous_avatar).filter(one => one !== avatar)
  return {
    ...post,
    is_fabulous: liked ? 1 : 0,
    fabulous_num: Math.max(0, (Number(post.fabulous_num) || 0) + (liked ? 1 : -1)),
    fabulous_avatar: liked && avatar ? [...others, avatar] : others
  }
}

/** Returns the list with the like of one post updated. */
export const likeInList = <P extends ClassifiedPost>(posts: P[], id: Id, liked: boolean, avatar?: string): P[] =>
  posts.map(post => (post.id === id && isOn(post.is_fabulous) !== liked ? withLike(post, liked, avatar) : post))

/** An empty list if there is no advert. */
export type PostAdvert = { thumb?: string; link?: string } | [] | null

/** Adds the platform's advert after a page of posts, except to empty pages and waterfalls. */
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

/** Full minutes credited for watching. Exactly one minute doesn't count yet. */
export const watchedMinutes = (seconds: number) => (seconds > 60 ? Math.floor(seconds / 60) : 0)
