import { reactive } from 'vue'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import type { FollowInfo } from '@/app/records'
import { followAction, mayContinue } from '@/components/follow'

/**
 * For actions that are only for followers of the official account. Place `<FollowGate v-bind="gate" />` and check first:
 * `if (await allowed(6, { id: storeId })) pay()`. If the member has to follow first, the account's QR code opens.
 * To show an invitation at the top of a page, place `<FollowGate v-bind="gate" invites />`.
 */
export function useRequiredFollow() {
  const gate = reactive({
    refusal: undefined as FollowInfo | undefined,
    show: false,
    'onUpdate:show': (show: boolean) => void (gate.show = show)
  })

  /** `type` is the server's code for the action. `fields` name the item, and more if the action needs it. */
  async function allowed(type: Id | number, fields: { id?: Id; recordid?: Id; tableid?: Id } = {}) {
    const answer = await ask(followAction(type), { type, ...fields }, { needsData: true })
    if (!answer) return false
    if (mayContinue(answer.data)) return true
    gate.refusal = answer.data
    gate.show = true
    return false
  }

  return { gate, allowed }
}
