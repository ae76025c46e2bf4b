/*
 * Turns messages that hold only the id of a business card or resume into something the chat can
 * display. `loadMissing` requests each id and maps the answer to one common shape, kept under the
 * message's kind and id. `of` reads from that reactive map, so a card appears once its answer
 * arrives. The attempts are counted in a separate, plain map.
 */
import { reactive } from 'vue'
import { pageLink } from '@/app/links'
import { withOwnErrorDisplay } from '@/app/outages'
import { ask } from '@/app/request'
import { isGiven, listOf, type Id } from '@/app/wire'
import type { OwnCard } from '@/features/directory/cards'
import type { Resume } from '@/features/jobs/resumes'
import type { ChatMessage } from './messages'

/** Message kinds with an attachment. The content of these messages is the attachment's id. */
export const attachmentKinds: Record<number, string> = { 3: '个人名片', 4: '个人简历' }

export interface Attachment {
  title: string
  lines: string[]
  tags?: string[]
  picture?: string
  link: string
}

/**
 * Leaves out missing parts before joining, so no separator is left dangling.
 */
const joined = (parts: (Id | undefined)[], between: string) => parts.filter(isGiven).join(between)
export const workplace = ({ company, branch }: OwnCard) => joined([company, branch], ' | ')

const ofCard = (card: OwnCard): Attachment => ({
  title: card.name ?? '',
  lines: [card.position ?? '', workplace(card)],
  picture: card.logo,
  link: pageLink('pages/subPages/businesscard/carddetail/carddetail', { cardid: card.id })
})

const ofResume = (resume: Resume, id: string): Attachment => ({
  title: resume.name ?? '',
  lines: [joined([resume.age, resume.experience, resume.education], ' · ')],
  tags: listOf(resume.expect_position_list),
  picture: resume.avatar,
  link: pageLink('pages/subPages2/hirePlatform/resume/resume', { id, flag: 2 })
})

async function load(kind: number, id: string): Promise<Attachment | undefined> {
  const options = { quiet: true, needsData: true }
  if (kind === 3) {
    const answer = await ask('&p=citycard&do=cardInfo', { id }, options)
    return answer && ofCard(answer.data)
  }
  const answer = await ask('&p=recruit&do=resumeDesc', { id }, options)
  return answer && ofResume(answer.data, id)
}

type Carrier = Pick<ChatMessage, 'type' | 'content'>
/**
 * The kind may be text or a number: '3' and 3 with content 12 both give "3 12".
 */
const keyOf = ({ type, content }: Carrier) => `${Number(type)} ${content}`
const TRIES = 3

/** Loads the business cards and resumes in a conversation. Retries lost requests a few times, rejected ones never. */
export function useAttachments() {
  const found = reactive(new Map<string, Attachment | undefined>())
  const tries = new Map<string, number>()
  return {
    of: (message: Carrier) => found.get(keyOf(message)),
    loadMissing(messages: readonly Carrier[]) {
      for (const { type, content } of messages) {
        const key = keyOf({ type, content })
        const tried = tries.get(key) ?? 0
        if (!attachmentKinds[Number(type)] || !content || tried >= TRIES) continue
        // Marks the attempts as used up while the request runs, so that another call doesn't
        // request the same id again. Only the second callback below reopens it: the count goes
        // from 0 to 1, then 2, and at 3 the id is given up.
        tries.set(key, TRIES)
        const loading = withOwnErrorDisplay(
          () => load(Number(type), content),
          () => tries.set(key, tried + 1)
        )
        void loading.then(attachment => found.set(key, attachment))
      }
    }
  }
}
