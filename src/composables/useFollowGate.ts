import { reactive } from 'vue'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import type { FollowInfo } from '@/app/records'
import { followAction, mayGoOn } from '@/components/follow'

/**
 * For actions that members may have to follow the official account for. Place `<FollowGate v-bind="gate" />` and ask first:
 * `if (await allowed(6, { id: storeId })) pay()`. A refusal opens the account's code.
 * For the invitation at the top of a page place `<FollowGate v-bind="gate" follow-type="0" />`.
 */
export function useFollowGate() {
  const gate = reactive({
    followType: '10',
    followShow: false,
    followTitleShow: true,
    followData: undefined as FollowInfo | undefined,
    onClickmask: () => void (gate.followShow = true),
    onCloseFollowPop: () => void (gate.followShow = false),
    onCloseFollowTitle: () => void (gate.followTitleShow = false)
  })

  /** `type` is the code of the scene, `fields` are the item and what else the scene sends. */
  async function allowed(type: Id, fields: { id?: Id; recordid?: Id; tableid?: Id } = {}) {
    const answer = await ask(followAction(type), { type, ...fields }, { needsData: true })
    if (!answer) return false
    if (mayGoOn(answer.data)) return true
    gate.followData = answer.data
    gate.followShow = true
    return false
  }

  return { gate, allowed }
}
