import { isOn, type Id } from '@/app/wire'
import type { OrderPreview } from './records'

/**
 * The delivery method in the form: 0 use at the store, 1 express, 3 self-pickup, 4 delivery by the merchant, 5 delivery by the platform.
 */
export type DeliveryChoice = 0 | 1 | 3 | 4 | 5

export interface DeliveryButton {
  choice: DeliveryChoice
  text: string
  korean?: string
}

const pickup: DeliveryButton = { choice: 3, text: '到店核销', korean: '방문 수령' }
const merchant: DeliveryButton = { choice: 4, text: '商家配送', korean: '상가 배송' }
const platform: DeliveryButton = { choice: 5, text: '平台配送' }

/** The delivery methods to choose from. Empty if there is only one. */
export function deliveryButtons({ usestatus, delevery }: Pick<OrderPreview, 'usestatus' | 'delevery'>): DeliveryButton[] {
  if (Number(usestatus) === 2)
    return [
      { choice: 1, text: '物流配送' },
      { choice: 0, text: '到店核销' }
    ]
  if (Number(usestatus) !== 4) return []
  const enabled = [
    ...(isOn(delevery?.use_store) ? [merchant] : []),
    ...(isOn(delevery?.use_make) ? [platform] : []),
    ...(isOn(delevery?.use_own) ? [pickup] : [])
  ]
  return enabled.length > 1 ? enabled : []
}

/** The default method for same-city goods. */
export function firstChoice(
  { use_make, use_own, use_store }: NonNullable<OrderPreview['delevery']>,
  current: DeliveryChoice
): DeliveryChoice {
  const [make, own, store] = [use_make, use_own, use_store].map(isOn)
  if (own && make === store) return 3
  if (store) return 4
  return make ? 5 : current
}

/** Whether same-city goods are delivered, which has its own delivery fee. */
export const isDelivered = ({ usestatus }: Pick<OrderPreview, 'usestatus'>, choice: DeliveryChoice) =>
  Number(usestatus) === 4 && (choice === 4 || choice === 5)

/** Whether the order needs a delivery address. */
export const needsAddress = ({ usestatus }: Pick<OrderPreview, 'usestatus'>, choice: DeliveryChoice) =>
  Number(usestatus) === 1 || (Number(usestatus) === 2 && choice === 1) || (Number(usestatus) === 4 && choice !== 3)

/** The delivery method in the server's numbers: 0 at the store, 1 express, 2 delivery by the merchant, 3 delivery by the platform. */
export function consumeMode(usestatus: Id, choice: DeliveryChoice): number {
  switch (Number(usestatus)) {
    case 1:
      return 1
    case 2:
      return choice === 1 ? 1 : 0
    case 4:
      return choice === 4 ? 2 : choice === 5 ? 3 : 0
    default:
      return 0
  }
}
