import { reactive } from 'vue'
import { ask } from '@/app/request'
import { followAction, mayGoOn, type FollowInfo } from '@/components/follow'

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
  async function allowed(
    type: string | number,
    fields: { id?: string | number; recordid?: string | number; tableid?: string | number } = {}
  ) {
    const answer = await ask<FollowInfo>(followAction(type), { type, ...fields })
    if (!answer) return false
    if (mayGoOn(answer.data)) return true
    gate.followData = answer.data
    gate.followShow = true
    return false
  }

  return { gate, allowed }
}
