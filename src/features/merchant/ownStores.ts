import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { openCashier } from '@/links/cashier'
import { setStored } from '@/platform/storage'

/** A store that the member owns or works at. */
export interface OwnStore {
  storeid: Id
  storename: string
  storelogo: string
  /** 0 unpaid, 1 in review, 2 open, 3 refused, 4 not certified. */
  status: Id
  /** The unpaid order of its fee; 0: none was made yet. */
  orderid?: Id
  /** What is missing, or why it was refused. */
  reject?: string
  ismain?: string
  agent_name?: string
}

interface Step {
  label: string
  /** What the merchant does next, if it is their turn. */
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
    go({ storeid }) {
      setStored('checkStoreid', storeid)
      openPage('pages/subPages/attestationCenter/index', { rzType: 2 })
    }
  }
}

/** What is between a store and its opening. */
export const stepOf = ({ status }: OwnStore): Step | undefined => steps[String(status)]
export const isOpen = ({ status }: OwnStore) => Number(status) === 2

/** Everything in the back-office is about this store from now on. */
export function enterStore(store: OwnStore) {
  setStored('checkStoreid', store.storeid)
  setStored('storeItem', store)
  // One step back leads to where the choice was asked for.
  openPage('pages/subPages/merchant/merchantHome/merchantHome', {}, 'rediRect')
}
