import { chosenSubcategories, includesId, type Category, type Choice } from '@/components/form/choices'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { isWholeRegion, regionOfIds, type PickedRegion } from '@/components/regions'
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { settings as platform } from '@/app/settings'
import { base64Json } from '@/app/text'
import type { Uploaded } from '@/app/upload'
import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'

/** An opening period. Times as "09:30". */
export interface Period {
  startTime: string
  endTime: string
}

/** The fields that all store forms share. */
export interface StoreForm {
  storename: string
  name: string
  mobile: string
  region: PickedRegion[]
  address: string
  /** The address that belongs to the point: see `confirmPoint`. */
  located: string
  lat: Id
  lng: Id
  categories: Id[]
  /** One period, or two if the store closes for a break. */
  hours: Period[]
  recruits: boolean
  recruit_nature_id: Id
  recruit_scale_id: Id
  recruit_industry_id: Id
  recruit_adv: Uploaded[]
  /** Whether the store offers homemaking, and the ids of its homemaking categories. */
  comesHome: boolean
  homemaking: Id[]
  logo: Uploaded[]
  adv: Uploaded[]
  album: Uploaded[]
  introduction: string
}

export interface ApplicationForm extends StoreForm {
  thumbimages: Uploaded[]
  /** The fields from here to `idBack` are only for stalls: licence, other documents, both sides of the owner's identity card. */
  businessthumb: Uploaded[]
  proof: Uploaded[]
  idFront?: Uploaded
  idBack?: Uploaded
  agreed: boolean
}

export interface ProfileForm extends StoreForm {
  verkey: string
  delivers: boolean
  acceptstatus: string
  deliverytype: Id[]
  deliverydistance: string
  deliverymoney: string
  lowdeliverymoney: string
  lets: boolean
  hosts: boolean
  hostServices: Id[]
  businessthumb: Uploaded[]
  proof: Uploaded[]
  idcard: Uploaded[]
}

/** A store's record on the server. Fields not listed here are sent back unchanged. */
interface StoreRecord {
  storename?: string
  name?: string
  mobile?: string
  provinceid?: Id
  areaid?: Id
  distid?: Id
  address?: string
  lat?: Id
  lng?: Id
  storehours?: List<{ [time in keyof Period]?: string | null }>
  verkey?: string
  introduction?: string
  logo?: string
  adv?: List<string>
  album?: List<string>
  businessthumb?: string
  proof?: List<string>
  idcard?: List<string>
  recruit_switch?: Flag
  recruit_nature_id?: Id
  recruit_scale_id?: Id
  recruit_industry_id?: Id
  recruit_adv?: List<string>
  housekeepstatus?: Flag
  housestatus?: Flag
  hotelstatus?: Flag
  hotellabel?: List<Id>
  deliverystatus?: Flag
  acceptstatus?: Flag
  deliverytype?: List<string>
  deliverydistance?: Id
  deliverymoney?: Id
  lowdeliverymoney?: Id
}

/** The platform's settings and options for the store forms. */
export interface StoreSettings {
  is_recruit?: Flag
  nature?: List<Choice>
  scale?: List<Choice>
  industry?: List<Choice>
  is_housekeep?: Flag
  /** The store's homemaking categories. */
  store_housekeep_cate?: List<Choice>
  all_housekeep_cate?: List<Category>
  /** `selectflag` 1: the store has this category. */
  typelist?: List<Omit<Category, 'twotype'> & { twotype?: List<Choice & { selectflag?: Flag }> }>
}

export interface ApplicationSettings extends StoreSettings {
  top_img?: string
  top_link?: string
  /** 1: the user types the address and coordinates. */
  diylat?: Flag
  /** 0: the member has no store yet. */
  havestore?: Flag
  /** 0: opening a store is free. */
  chargestatus?: Flag
  systemphone?: string
  housekeepstatus?: Flag
  provinceid?: Id
  areaid?: Id
  distid?: Id
}

export interface ProfileSettings extends StoreSettings {
  store: StoreRecord
  /** 1: the store is a stall. Stalls need documents instead of an address. */
  diy1699?: Flag
  is_delivery?: Flag
  is_house?: Flag
  is_hotel?: Flag
  hotellabel?: List<Choice>
}

export const newPeriod = (): Period => ({ startTime: '00:00', endTime: '00:00' })

const text = (value: Id | null | undefined) => String(value ?? '')

/** The id of the chosen option. Defaults to the first option, as the form displays it. */
const chosenOr = (options: List<Choice> | undefined, id?: Id) =>
  (listOf(options).find(option => text(option.id) === text(id)) ?? listOf(options)[0])?.id ?? ''

const storeForm = (settings: StoreSettings, store: StoreRecord = {}): StoreForm => ({
  storename: store.storename ?? '',
  name: store.name ?? '',
  mobile: store.mobile ?? '',
  region: regionOfIds(store.provinceid, store.areaid, store.distid),
  address: store.address ?? '',
  located: store.address ?? '',
  lat: store.lat ?? '',
  lng: store.lng ?? '',
  categories: listOf(settings.typelist)
    .flatMap(({ twotype }) => listOf(twotype))
    .filter(({ selectflag }) => isOn(selectflag))
    .map(({ id }) => id),
  hours: listOf(store.storehours).length
    ? listOf(store.storehours).map(({ startTime, endTime }) => ({ startTime: startTime ?? '', endTime: endTime ?? '' }))
    : [newPeriod()],
  recruits: isOn(store.recruit_switch),
  recruit_nature_id: chosenOr(settings.nature, store.recruit_nature_id),
  recruit_scale_id: chosenOr(settings.scale, store.recruit_scale_id),
  recruit_industry_id: chosenOr(settings.industry, store.recruit_industry_id),
  recruit_adv: picturesOf(store.recruit_adv),
  comesHome: isOn(store.housekeepstatus),
  homemaking: listOf(settings.store_housekeep_cate).map(({ id }) => id),
  logo: picturesOf(store.logo),
  adv: picturesOf(store.adv),
  album: picturesOf(store.album),
  introduction: store.introduction ?? ''
})

/** An empty application with the platform's default region. */
export const applicationForm = (settings: ApplicationSettings = {}): ApplicationForm => ({
  ...storeForm({ ...settings, typelist: [] }),
  region: regionOfIds(settings.provinceid, settings.areaid, settings.distid),
  thumbimages: [],
  businessthumb: [],
  proof: [],
  agreed: false
})

export const profileForm = (settings: ProfileSettings = { store: {} }): ProfileForm => {
  const { store } = settings
  return {
    ...storeForm(settings, store),
    verkey: text(store.verkey),
    delivers: isOn(store.deliverystatus),
    acceptstatus: isOn(store.acceptstatus) ? '1' : '0',
    deliverytype: listOf(store.deliverytype),
    deliverydistance: text(store.deliverydistance),
    deliverymoney: text(store.deliverymoney),
    lowdeliverymoney: text(store.lowdeliverymoney),
    lets: isOn(store.housestatus),
    hosts: isOn(store.hotelstatus),
    hostServices: listOf(store.hotellabel),
    businessthumb: picturesOf(store.businessthumb),
    proof: picturesOf(store.proof),
    idcard: picturesOf(store.idcard)
  }
}

/** The default region is a whole city, so the user still has to choose a district. */
const regionCheck = ({ region }: StoreForm) =>
  [!isWholeRegion(platform.regions, region), region.length > 1 ? '请选择所在区县' : '请选择所在地区', 'region'] as const
const noHomemaking = '请至少选择一个家政类目'

/** The first fault of the form. */
export function applicationFault(form: ApplicationForm, { is_housekeep, diylat }: ApplicationSettings) {
  return findFirstError([
    [!form.storename, '店铺名称不能为空', 'storename'],
    [!form.name, '姓名不能为空', 'name'],
    [!canBeCalled(form.mobile), WRONG_PHONE, 'mobile'],
    regionCheck(form),
    [!form.address, '详细地址不能为空', 'address'],
    [!isOn(diylat) && !form.lat, '请点“定位”，在地图上选择店铺地址', 'address'],
    [!form.categories.length, '请选择所属行业', 'categories'],
    [!form.introduction, '店铺介绍不能为空', 'introduction'],
    [!form.agreed, '请先阅读《商家入职相关条款》', 'agreed'],
    [isOn(is_housekeep) && form.comesHome && !form.homemaking.length, noHomemaking, 'homemaking'],
    [isOn(diylat) && !form.lat, '纬度不能为空', 'lat'],
    [isOn(diylat) && !form.lng, '经度不能为空', 'lng']
  ])
}

export const stallFault = (form: ApplicationForm) =>
  findFirstError([
    [!form.storename, '店铺名称不能为空', 'storename'],
    [!form.name, '姓名不能为空', 'name'],
    [!canBeCalled(form.mobile), WRONG_PHONE, 'mobile'],
    regionCheck(form),
    [!form.categories.length, '请选择小摊的分类', 'categories'],
    [!form.businessthumb.length, '请上传营业执照', 'businessthumb'],
    [!form.proof.length, '请上传其他证明', 'proof'],
    [!form.idFront || !form.idBack, '请上传身份证', 'idcard'],
    [!form.logo.length, '请上传店铺头像', 'logo'],
    [!form.album.length, '请上传店铺相册', 'album'],
    [form.album.length < 4, '店铺相册至少四张', 'album'],
    [!form.adv.length, '请上传店铺幻灯片', 'adv'],
    [!form.introduction, '店铺介绍不能为空', 'introduction'],
    [!form.agreed, '请先阅读《商家入职相关条款》', 'agreed']
  ])

export function profileFault(form: ProfileForm, { diy1699, is_housekeep, is_hotel, is_delivery }: ProfileSettings) {
  const isStall = isOn(diy1699)
  return findFirstError([
    [!form.storename, '店铺名称不能为空', 'storename'],
    [!form.name, '姓名不能为空', 'name'],
    [!form.mobile, '联系电话不能为空', 'mobile'],
    [!canBeCalled(form.mobile), WRONG_PHONE, 'mobile'],
    regionCheck(form),
    [!isStall && !form.address, '详细地址不能为空', 'address'],
    [isStall && !form.businessthumb.length, '请上传营业执照', 'businessthumb'],
    [isStall && !form.proof.length, '请上传其他证明', 'proof'],
    [isStall && !form.idcard.length, '请上传身份证', 'idcard'],
    [isOn(is_housekeep) && form.comesHome && !form.homemaking.length, noHomemaking, 'homemaking'],
    [isOn(is_hotel) && form.hosts && !form.hostServices.length, '请至少选择一个酒店服务', 'hostServices'],
    [isOn(is_delivery) && form.delivers && !form.deliverytype.length, '请至少选择一个配送方式', 'deliverytype'],
    [!form.categories.length, '请至少选择一个行业分类', 'categories']
  ])
}

/** The server expects a single picture as its stored path, and a list of pictures as URLs. */
const path = ([picture]: Uploaded[]) => picture?.image ?? ''
const addresses = (pictures: Uploaded[]) => pictures.map(({ img }) => img)

function commonFields(form: StoreForm, { typelist }: StoreSettings) {
  const { storename, name, mobile, address, lat, lng, introduction } = form
  const [province, city, district] = form.region
  const categories = chosenSubcategories(listOf(typelist), form.categories).map(({ id, parent }) => ({ onelevel: parent, twolevel: id }))
  return {
    storename,
    name,
    mobile,
    address,
    lat,
    lng,
    introduction,
    provinceid: province?.id ?? '',
    areaid: city?.id ?? '',
    distid: district?.id ?? '',
    cateidArray: base64Json(categories),
    storehours: base64Json(form.hours),
    logo: path(form.logo),
    adv: addresses(form.adv),
    album: addresses(form.album)
  }
}

const recruitFields = ({ recruit_nature_id, recruit_scale_id, recruit_industry_id }: StoreForm) => ({
  recruit_switch: 1,
  recruit_nature_id,
  recruit_scale_id,
  recruit_industry_id
})

/** The request fields of an application. The server expects some fields with constant values. */
export const applicationFields = (form: ApplicationForm, settings: ApplicationSettings) => ({
  ...commonFields(form, settings),
  ...newPeriod(),
  examine: [],
  onelevel: '',
  twolevel: '',
  ...(form.recruits && recruitFields(form)),
  recruit_adv: addresses(form.recruit_adv),
  housekeepstatus: form.comesHome ? 1 : (settings.housekeepstatus ?? ''),
  store_housekeep_cate: base64Json(isOn(settings.is_housekeep) ? form.homemaking : []),
  thumbimages: addresses(form.thumbimages)
})

/** The request fields of a stall's application. The licence is sent as its stored path, all other pictures as URLs. */
export const stallFields = (form: ApplicationForm, settings: ApplicationSettings) => ({
  ...applicationFields(form, settings),
  businessthumb: path(form.businessthumb),
  proof: addresses(form.proof),
  idcard: addresses([form.idFront, form.idBack].filter(side => !!side)),
  logo: form.logo[0]?.img ?? ''
})

/** The request fields of an edited store. Includes the fields that the form doesn't show. */
export function profileFields(form: ProfileForm, settings: ProfileSettings) {
  const { verkey, acceptstatus, deliverytype, deliverydistance, deliverymoney, lowdeliverymoney } = form
  const offersHomemaking = isOn(settings.is_housekeep) && form.comesHome
  const isHotel = isOn(settings.is_hotel) && form.hosts
  const services = listOf(settings.hotellabel).filter(({ id }) => includesId(form.hostServices, id))
  return {
    ...settings.store,
    ...commonFields(form, settings),
    verkey,
    acceptstatus,
    deliverytype,
    deliverydistance,
    deliverymoney,
    lowdeliverymoney,
    detail: form.introduction,
    deliverystatus: Number(form.delivers),
    // A store that stops recruiting keeps its company details for the next time.
    ...(form.recruits ? { ...recruitFields(form), recruit_adv: addresses(form.recruit_adv) } : { recruit_switch: 0 }),
    housestatus: form.lets ? '1' : '0',
    ...(isOn(settings.is_housekeep) && { housekeepstatus: Number(form.comesHome) }),
    store_housekeep_cate: base64Json(offersHomemaking ? form.homemaking : []),
    ...(isOn(settings.is_hotel) && { hotelstatus: Number(form.hosts) }),
    hotellabel: base64Json(isHotel ? services.map(({ id }) => id) : []),
    businessthumb: path(form.businessthumb),
    proof: addresses(form.proof),
    idcard: addresses(form.idcard)
  }
}
