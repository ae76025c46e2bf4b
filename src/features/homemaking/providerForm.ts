/*
 * Converts a provider's stored registration into form state, reports its first error and encodes
 * it for saving. Lists are reduced to plain ids and pictures become upload entries on the way in;
 * on the way out, pictures shrink to their `img` values again. The stored record is needed a
 * second time when saving, because the form holds only the fields it can edit.
 */
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { base64Json } from '@/app/text'
import type { Uploaded } from '@/app/upload'
import { listOf, type Id, type List } from '@/app/wire'

/** A stored registration as a provider. Unknown fields are sent back unchanged. */
export interface StoredProvider {
  id?: Id
  name?: string
  gender?: Id
  mobile?: string
  address?: string
  lat?: Id
  lng?: Id
  /** Ids of the districts that the provider serves. */
  region?: List<Id | Entry>
  /** Second-level categories. The server sends records and expects ids. */
  catearray?: List<Id | Entry>
  /**
   * A single picture, held in the form as the list `face`; only its first entry is sent back.
   */
  thumb?: string
  thumbs?: List<string>
  casethumbs?: List<string>
}
interface Entry {
  id: Id
}
/**
 * Accepts ids and records mixed in one list, so `[{ id: '41' }, '42']` becomes `['41', '42']`. A
 * missing list gives an empty one.
 */
export const idsOf = (entries: List<Id | Entry> | undefined) => listOf(entries).map(entry => (typeof entry === 'object' ? entry.id : entry))

/**
 * Any gender other than 2 becomes '1', including a missing one, so saving an untouched form can
 * change that field.
 */
export const providerForm = (stored: StoredProvider = {}) => ({
  name: stored.name ?? '',
  gender: String(stored.gender) === '2' ? '2' : '1',
  mobile: stored.mobile ?? '',
  address: stored.address ?? '',
  lat: stored.lat ?? '',
  lng: stored.lng ?? '',
  region: idsOf(stored.region),
  catearray: idsOf(stored.catearray),
  face: picturesOf(stored.thumb),
  photos: picturesOf(stored.thumbs),
  cases: picturesOf(stored.casethumbs)
})
type ProviderForm = ReturnType<typeof providerForm>

/** The first error in the form. */
export const providerFault = ({ name, mobile, address, region, catearray }: ProviderForm, agrees: boolean) =>
  findFirstError([
    [!name, '联系人不能为空', 'name'],
    [!mobile, '手机号不能为空', 'mobile'],
    [!canBeCalled(mobile), WRONG_PHONE, 'mobile'],
    [!address, '详细地址不能为空', 'address'],
    [!region.length, '请至少选择一个服务区域', 'region'],
    [!catearray.length, '请至少选择一个服务类型', 'catearray'],
    [!agrees, '请同意入驻协议', 'agreed']
  ])

export const shownAddresses = (pictures: Uploaded[]) => pictures.map(({ img }) => img)

/**
 * The form is spread after `stored`, so edited values win and fields unknown to the form survive.
 * `face`, `photos` and `cases` are taken out first, since they are sent under other names. Removed
 * pictures are sent as an empty string or list, which overwrites the stored ones.
 */
export const sentProvider = ({ face, photos, cases, ...form }: ProviderForm, stored: StoredProvider = {}) =>
  base64Json({ ...stored, ...form, thumb: face[0]?.img ?? '', thumbs: shownAddresses(photos), casethumbs: shownAddresses(cases) })
