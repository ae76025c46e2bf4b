import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { openCashier } from '@/links/cashier'
import { setStored } from '@/platform/storage'

/** A store that the member owns or works at. */
export interface OwnStore {
  storeid: Id
  storename: string
  storelogo: string
  /** 0 unpaid, 1 in review, 2 open, 3 rejected, 4 not certified. */
  status: Id
  /** The unpaid order for the store's fee. 0: no order yet. */
  orderid?: Id
  /** What is missing, or the reason for the rejection. */
  reject?: string
  ismain?: string
  agent_name?: string
}

interface Step {
  label: string
  /** Label of the merchant's next action, if any. */
  button?: string
  go?: (store: OwnStore) => void
}

const steps: Record<string, Step> = {
  0: {
    label: '未支付',
    button: '支付',
    go: ({ storeid, orderid }) =>
      Number(orderid) ? openCashier(orderid!, { plugin: 'store' }) : openPage('pages/mainPages/Settled/Settled', { page: 2, storeid })
  },
  1: { label: '待审核' },
  3: { label: '被驳回', button: '修改', go: ({ storeid }) => openPage('pages/subPages/merchant/set/set', { storeid }) },
  4: {
    label: '未认证',
    button: '认证',
    go: ({ storeid }) => openPage('pages/subPages/attestationCenter/index', { rzType: 2, storeid })
  }
}

/** The next step towards opening a store. */
export const nextStepOf = ({ status }: OwnStore): Step | undefined => steps[String(status)]
export const isOpen = ({ status }: OwnStore) => Number(status) === 2

/** Makes this the current store and opens the back office. */
export function enterStore(store: OwnStore) {
  setStored('checkStoreid', store.storeid)
  setStored('storeItem', store)
  // Replaces the current page, so "back" skips the list of stores.
  openPage('pages/subPages/merchant/merchantHome/merchantHome', {}, 'rediRect')
}
