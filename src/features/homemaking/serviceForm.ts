/*
 * Turns a stored service into form values, finds the first fault in them and packs them as base64
 * JSON for sending. `serviceForm` sets the shape that the other two functions take. The same
 * stored record has to be passed again when sending, because the form holds no fields that it
 * doesn't know.
 */
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { base64Json } from '@/app/text'
import type { Uploaded } from '@/app/upload'
import { isGiven, type Id, type List } from '@/app/wire'
import { idsOf, shownAddresses, type StoredProvider } from './providerForm'

/** A stored service. Unknown fields are sent back unchanged. */
export interface StoredService extends Pick<StoredProvider, 'id' | 'catearray' | 'thumb'> {
  title?: string
  /** 0 negotiable, 1 deposit, 2 full price. */
  pricetype?: Id
  price?: Id
  unit?: string
  /** Pictures of completed work. */
  adv?: List<string>
  videourl?: string
  detail?: string
}

export const priceTypes = [
  { id: '0', title: '面议' },
  { id: '1', title: '预约金' },
  { id: '2', title: '实价' }
]

export const serviceForm = (stored: StoredService = {}) => ({
  title: stored.title ?? '',
  catearray: idsOf(stored.catearray),
  pricetype: isGiven(stored.pricetype) ? stored.pricetype : '0',
  price: String(stored.price ?? ''),
  unit: stored.unit ?? '',
  cover: picturesOf(stored.thumb),
  cases: picturesOf(stored.adv),
  video: picturesOf(stored.videourl)[0] as Uploaded | undefined,
  detail: stored.detail ?? ''
})
type ServiceForm = ReturnType<typeof serviceForm>

/** The first error in the form. */
export const serviceFault = ({ title, catearray, pricetype, price, unit }: ServiceForm) =>
  findFirstError([
    [!title, '服务标题不能为空', 'title'],
    [!catearray.length, '请选择服务类型', 'catearray'],
    [isGiven(pricetype) && !price, '请输入支付金额', 'price'],
    [isGiven(pricetype) && !unit, '请输入服务计量单位', 'unit']
  ])

/**
 * Form values are spread after the stored ones and so replace them. The three picture fields are
 * taken out first and go back under their stored names. Without a cover or video an empty text is
 * sent, which overwrites the old address.
 */
export const sentService = ({ cover, cases, video, ...form }: ServiceForm, stored: StoredService = {}) =>
  base64Json({ ...stored, ...form, thumb: cover[0]?.img ?? '', adv: shownAddresses(cases), videourl: video?.img ?? '' })
