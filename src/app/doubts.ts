import { getStored, setStored } from '@/platform/storage'
import { draftOwner } from './drafts'
import { confirmed } from './feedback'

declare module '@/platform/storage' {
  interface StoredRecords {
    /** When each write request without a response was sent, by member and deed. */
    doubts: Record<string, number>
  }
}

/** The word for the deed in messages, and what tells it from other deeds: `['转赠', receiver, amount]`. */
export type Deed = readonly [what: string, ...details: unknown[]]

/** A member who comes back after this time knows the outcome from the records. */
const FORGOTTEN_AFTER = 7 * 24 * 3600_000

/**
 * Remembers that a deed is being sent, also if the phone ends the app meanwhile. If the same deed got no response before, the user
 * is asked first. Resolves with a function that ends the doubt, or with undefined if the deed must not be sent.
 */
export async function startDeed(deed: Deed) {
  const key = JSON.stringify([draftOwner(), ...deed])
  const write = (time?: number) => {
    const kept = Object.entries(getStored('doubts') ?? {}).filter(([name, since]) => name !== key && Date.now() - since < FORGOTTEN_AFTER)
    setStored('doubts', Object.fromEntries(time ? [...kept, [key, time]] : kept))
  }
  const [what] = deed
  const before = getStored('doubts')?.[key]
  if (before && !(await confirmed(`上一次${what}没有收到回复，可能已经成功。查看过记录，确定再${what}一次吗？`))) return undefined
  write(Date.now())
  /** After a refusal, an earlier deed without a response remains in doubt. */
  return (isDone: boolean) => write(isDone ? undefined : before)
}
