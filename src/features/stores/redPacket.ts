import type { Id } from '@/app/wire'
import type { CustomFormRecord } from '@/components/form/customForm'
import type { DiyBlock } from '@/features/designed/diyPage'

/** Matches the ids of the blocks that a red packet's page can show. */
export const redPacketBlocks =
  /^(merchant_information|custom_form|menu2?|banner2?|magic_cube|picturew[2-6]?|pictures|richtext|vido|title2?|notice[23]?|line|blank)$/

/** The form on a red packet's page. Contains the member's earlier answers, if any, and their `formid`. */
export function claimForm(blocks: DiyBlock[]): { record: CustomFormRecord; diyformid: Id; formid: Id } | undefined {
  const block = blocks.find(({ id }) => id === 'custom_form')
  if (!block) return undefined
  const form = (block.params ?? {}) as CustomFormRecord & { id?: Id }
  const earlier = (typeof block.data === 'object' ? block.data : undefined) as
    { formid?: Id; diyform?: CustomFormRecord['diyform'] } | undefined
  return {
    record: earlier?.diyform ? { ...form, diyform: earlier.diyform } : form,
    diyformid: form.id ?? '',
    formid: earlier?.formid ?? ''
  }
}
