import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { settings } from '@/app/settings'
import { isSame, listOf, type Id, type List } from '@/app/wire'
import type { Uploaded } from '@/app/upload'
import { chosenSubcategories, type Category } from '@/components/form/choices'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { isWholeRegion, regionOfIds, type PickedRegion } from '@/components/regions'
import type { CategoryTree, ListingPackage } from './listings'

/** A business as it is sent. Unknown fields of the stored record are sent back unchanged. */
export interface SentListing {
  /** The entry to edit. */
  pageid: Id
  name: string
  provinceid: Id
  areaid: Id
  distid: Id
  address: string
  lat: Id
  lng: Id
  one_class: Id
  two_class: Id
  desc: string
  detail: string
  mobile: string
  wechat_number: string
  /** Stored paths. The fields with a final "s" have the matching URLs. */
  wechat_qrcode: string
  wechat_qrcodes: string
  logo: string
  logos: string
  thumbs: string[]
  storeid: Id
  meralid: Id
}

interface StoredListing extends Partial<Omit<SentListing, 'thumbs'>> {
  id?: Id
  thumbs?: List<string>
  pro_code?: Id
  city_code?: Id
  /** The district. */
  area_code?: Id
}

export interface EntryInfo {
  agreement?: string
  meallist?: List<ListingPackage>
  /** The entry to edit. */
  pageinfo?: StoredListing | readonly []
  provinceid?: Id
  areaid?: Id
  distid?: Id
  catelist?: CategoryTree
}

export interface ListingForm {
  name: string
  region: PickedRegion[]
  address: string
  lat: Id
  lng: Id
  /** The chosen second-level category, as a list of at most one id. */
  category: Id[]
  desc: string
  detail: string
  mobile: string
  wechat_number: string
  qrcode: Uploaded[]
  logo: Uploaded[]
  thumbs: Uploaded[]
  meralid: Id
}

export const blankForm = (): ListingForm => ({
  name: '',
  region: [],
  address: '',
  lat: '',
  lng: '',
  category: [],
  desc: '',
  detail: '',
  mobile: '',
  wechat_number: '',
  qrcode: [],
  logo: [],
  thumbs: [],
  meralid: ''
})

/** The id of the most specific region. Some cities have no districts. */
export const areaOf = ({ region }: Pick<ListingForm, 'region'>) => region.at(-1)?.id ?? ''

/** The initial form values: from the stored entry, or with the user's region for a new one. */
export function initialForm({ provinceid, areaid, distid, meallist }: EntryInfo, stored: StoredListing = {}): ListingForm {
  const text = (value: string | undefined) => value ?? ''
  const packages = listOf(meallist)
  return {
    name: text(stored.name),
    // Never mixes both regions: a stored city without districts must not get a district of the user's city.
    region: Number(stored.city_code)
      ? regionOfIds(stored.pro_code, stored.city_code, stored.area_code)
      : regionOfIds(provinceid, areaid, distid),
    address: text(stored.address),
    lat: stored.lat ?? '',
    lng: stored.lng ?? '',
    category: Number(stored.two_class) ? [stored.two_class!] : [],
    desc: text(stored.desc),
    detail: text(stored.detail),
    mobile: text(stored.mobile),
    wechat_number: text(stored.wechat_number),
    qrcode: picturesOf(stored.wechat_qrcode, stored.wechat_qrcodes || undefined),
    logo: picturesOf(stored.logo, stored.logos || undefined),
    thumbs: picturesOf(stored.thumbs),
    meralid: (packages.find(({ id }) => isSame(id, stored.meralid)) ?? packages[0])?.id ?? ''
  }
}

/** The first error in the form. */
export function formFault(form: ListingForm, categories: readonly Category[], hasPackages: boolean, agreed: boolean) {
  const missing = (label: string) => `请完善资料：${label}`
  return findFirstError([
    [!form.name, missing('商家名称'), 'name'],
    [!isWholeRegion(settings.regions, form.region), missing('所在城市'), 'region'],
    [!form.address || !form.lat || !form.lng, missing('详细地址'), 'address'],
    [!chosenSubcategories(categories, form.category).length, missing('所属行业'), 'category'],
    [!form.desc, missing('商家简介'), 'desc'],
    [!form.logo.length, missing('店铺LOGO'), 'logo'],
    [!form.thumbs.length, missing('店铺相册'), 'thumbs'],
    [hasPackages && !form.meralid, missing('入驻类型'), 'meralid'],
    [!form.mobile && !form.wechat_number && !form.qrcode.length, '请至少完善一项联系方式', 'mobile'],
    [form.mobile && !canBeCalled(form.mobile), WRONG_PHONE, 'mobile'],
    [!agreed, '请先同意协议', 'agreed']
  ])
}

export function sentListing(
  form: ListingForm,
  categories: readonly Category[],
  stored: StoredListing,
  { pageid, storeid }: { pageid: Id; storeid: Id }
): SentListing {
  const { region, category, qrcode, logo, thumbs, ...texts } = form
  const [provinceid = '', areaid = '', distid = ''] = region.map(({ id }) => id ?? '')
  return {
    ...stored,
    ...texts,
    ...{ provinceid, areaid, distid, pageid, storeid },
    one_class: chosenSubcategories(categories, category)[0]?.parent ?? '',
    two_class: category[0] ?? '',
    wechat_qrcode: qrcode[0]?.image ?? '',
    wechat_qrcodes: qrcode[0]?.img ?? '',
    logo: logo[0]?.image ?? '',
    logos: logo[0]?.img ?? '',
    thumbs: thumbs.map(({ img }) => img)
  }
}
