/*
 * Builds the requests behind a post's comment section. New comments and replies are returned as
 * entries ready to show, combining ids from the answer with the text the member wrote, and a
 * failed request gives undefined instead.
 */
import { mayBeDone } from '@/app/feedback'
import { ask } from '@/app/request'
import { settings } from '@/app/settings'
import type { Id } from '@/app/wire'
import type { CommentRequests } from '@/components/comments'

const ownName = () => settings.user.nickname ?? ''

/** Comment actions for a post. `renew` reloads the comments if the outcome of a request is unknown. */
export const postComments = (id: Id, renew: () => unknown): CommentRequests => ({
  id,
  async comment(written, fail) {
    const answer = await ask(
      '&p=pocket&do=comment',
      { id, ...written },
      { needsData: true, once: ['评论', id], lost: mayBeDone('评论', renew), fail }
    )
    if (!answer) return undefined
    const { cid, amid, anonyname } = answer.data
    // An empty `anonyname` also falls back to the member's own nickname, hence `||`.
    return { id: cid, mid: amid, nickname: anonyname || ownName(), content: written.text, anonystatus: written.anonystatus }
  },
  async reply(written, { below, to }, fail) {
    // Answering a reply addresses its author (`to.smid`) and passes its id as `reid`. Answering
    // the comment itself addresses `below.mid` with `reid` 0.
    const answer = await ask(
      '&p=pocket&do=reply',
      { id, cid: below.id, amid: to ? to.smid : below.mid, reid: to?.id ?? 0, ...written },
      { needsData: true, once: ['回复', below.id], lost: mayBeDone('回复', renew), fail }
    )
    if (!answer) return undefined
    const { rid, anonyname } = answer.data
    return {
      id: rid,
      smid: settings.user.mid ?? '',
      reply_name: anonyname || ownName(),
      name: to ? to.reply_name : below.nickname,
      content: written.text,
      anonystatus: written.anonystatus
    }
  },
  change(kind, item, written, fail) {
    // Without `written` the item is deleted (`type` 0), otherwise it is edited (`type` 1).
    const fields = written ? ({ id: item, type: 1, ...written } as const) : ({ id: item, type: 0 } as const)
    const lost = mayBeDone(written ? '修改' : '删除', renew)
    return kind === 'comment'
      ? ask('&p=pocket&do=changeComment', fields, { lost, fail })
      : ask('&p=pocket&do=changeReply', fields, { lost, fail })
  }
})
