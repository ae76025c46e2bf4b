import { shallowRef } from 'vue'

export type ShareTarget = 'chat' | 'timeline'

/** Set while the share menu is open. `ShareMenu` calls it with the result. */
export const choosingShare = shallowRef<(target: ShareTarget | undefined) => void>()

export function chooseShareTarget(): Promise<ShareTarget | undefined> {
  choosingShare.value?.(undefined)
  return new Promise(resolve => {
    choosingShare.value = target => {
      choosingShare.value = undefined
      resolve(target)
    }
  })
}
