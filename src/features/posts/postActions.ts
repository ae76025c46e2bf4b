import { confirmed, mayBeDone } from '@/app/feedback'
import { showPageNotFound, HOME, navigationTo, openPage } from '@/app/links'
import { callNumber } from '@/app/phoneRelay'
import { ask, type Response } from '@/app/request'
import { settings } from '@/app/settings'
import { isOn, type Id } from '@/app/wire'
import { useBusy } from '@/composables/useBusy'
import { payNow } from '@/links/cashier'
import { postLink, postFormLink } from '@/links'
import { showModal, showToast } from '@/platform/dialogs'
import { pushPage, topPage } from '@/platform/pages'
import { dial } from '@/platform/phone'
import { startAction } from '@/platform/still'
import type { PostPurchase } from './actions'
import { hasAuthor, linkedPage, watchedMinutes, type ClassifiedPost } from './posts'

export const openPost = (post: ClassifiedPost) => navigationTo({ url: postLink(post.id) })
export const openLinkedPage = (post: ClassifiedPost) => void (pushPage(linkedPage(post)) || showPageNotFound())

/** Handles a rejected request: if the platform has disabled posts, opens the home page instead. */
export function leaveIfPostsDisabled({ data: { message } }: Response) {
  if (message === '掌上信息已关闭') navigationTo({ url: HOME, navType: 'rediRect' })
}

/** Members can't call or pay themselves. */
export const isOwnPost = ({ mid }: ClassifiedPost) => settings.user.mid != null && String(mid) === String(settings.user.mid)

/** Opens the author's page with their posts (1) or stores (2). Anonymous authors and the platform have no page. */
export function openAuthor({ mid, anonystatus }: ClassifiedPost, checkType: 1 | 2) {
  if (hasAuthor({ mid, anonystatus })) openPage('pages/subPages/homepage/homepage/homepage', { mid, checkType })
}

/** Returns to the post after the payment, instead of showing that a post was published. */
const backToPost = { types: 1, page: 'postDetails' } as const
const returnFields: Partial<Record<PostPurchase['payfor'], object>> = { 1: { types: 1 }, 4: backToPost, 5: backToPost, 6: backToPost }

/** For `needsData`: free orders have an empty `orderid`, but the field must exist. */
export const hasOrderField = (data: object) => 'orderid' in data || undefined

/**
 * Orders something for a post and opens the cashier page.
 * Resolves with true if there is something to pay, and with false if it was free and is already done.
 * Resolves with undefined if the order failed or its outcome is unknown.
 */
export async function buyForPost(id: Id, purchase: PostPurchase): Promise<boolean | undefined> {
  const page = topPage()!
  const answer = await ask('&p=pocket&do=createOrder', { id, ...purchase }, { lost: mayBeDone('下单'), needsData: hasOrderField })
  return answer && payNow(page, answer.data.orderid, { plugin: 'pocket', ...returnFields[purchase.payfor] })
}

const liking = new Set<Id>()
/** Whether the member likes each post that they have liked or unliked. Undefined if no response came. */
const likes = new Map<Id, boolean | undefined>()

/** The request only flips the server's state. So if the post on screen may be outdated, looks at the server's state first. */
async function flipLike(id: Id, isLiked: boolean) {
  if (likes.has(id) && likes.get(id) !== isLiked) {
    const answer = await ask('&p=pocket&do=detail', { id, examine: 0 })
    if (!answer || isOn(answer.data.is_fabulous) !== isLiked) return answer
  }
  return ask('&p=pocket&do=fabulous', { id }, { lost: mayBeDone('点赞', () => likes.set(id, undefined)) })
}

/** Likes or unlikes a post. Resolves with the new state, or undefined if nothing changed. */
export async function likePost({ id, is_fabulous }: ClassifiedPost): Promise<boolean | undefined> {
  if (liking.has(id)) return undefined
  liking.add(id)
  const finish = startAction()
  const isLiked = isOn(is_fabulous)
  const answer = await flipLike(id, isLiked)
  liking.delete(id)
  finish()
  if (!answer) return undefined
  likes.set(id, !isLiked)
  showToast(isLiked ? '取消点赞' : '点赞成功', { duration: 2000 })
  return !isLiked
}

/** Reports how long a video was watched, which may earn points. */
export async function creditWatching(id: Id, seconds: number) {
  const answer = await ask('&p=pocket&do=getVideoCredit', { id, minute: watchedMinutes(seconds) }, { quiet: true })
  if (Number(answer?.data?.credit) > 0) showToast(`恭喜你获得了${answer!.data.credit}积分`, { icon: 'success', duration: 2000 })
}

/** Calls the author, after the server has checked or charged the member's points. */
export const { run: callPoster } = useBusy((post: ClassifiedPost) => askToCall(post))

async function askToCall(post: ClassifiedPost, sure: 0 | 1 = 0): Promise<void> {
  const answer = await ask(
    '&p=pocket&do=getCallintegral',
    { id: post.id, sure },
    { needsData: true, lost: sure ? mayBeDone('扣除积分') : undefined }
  )
  if (!answer) return
  const { status, integral, callintegral, typename, typeid } = answer.data
  switch (Number(status)) {
    case 0:
      return (await confirmed(`你有${integral}积分, 联系TA将消耗${callintegral}积分`)) ? askToCall(post, 1) : undefined
    case 2:
      await showModal({ title: '友情提示', content: '置顶的信息可免积分直接联系', showCancel: false, confirmText: '知道了' })
      return dialPoster(post)
    case 1:
      return dialPoster(post)
    case 3: {
      const content = `您需要发布过${typename}信息，才能联系发帖人，是否前往发布`
      const { confirm } = await showModal({ title: '友情提示', content, confirmText: '前往' })
      if (confirm) navigationTo({ url: postFormLink(typeid!) })
    }
  }
}

async function dialPoster({ id, phone }: ClassifiedPost) {
  // The server may have masked part of the number until now.
  const told = phone?.includes('*') ? (await ask('&p=pocket&do=detail', { id, examine: 0 }))?.data?.phone : phone
  if (!told) return
  callNumber(
    told,
    async ({ data: { mobile } }) => {
      const { confirm } = await showModal({ title: '联系客户', content: mobile })
      if (confirm) dial(mobile)
    },
    1
  )
}
