import { isMobile } from '@/app/people'
import { say } from '@/app/say'
import type { Uploaded } from '@/app/upload'
import { isOn, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { createFormFields, type CustomFormAnswer, type CustomFormRecord, type FormValues } from '@/components/form/customForm'
import { findFirstError, type Fault } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'

/** Goods, a store or another item that a post can link to. */
export interface PostLinkItem {
  id: Id
  name: string
  plugin: Id
  thumb?: string
}

/** The platform's settings for a category's form. */
export interface PostFormSettings extends CustomFormRecord {
  set?: {
    /** Location: "0" disabled, "1" optional, "2" required. */
    locastatus?: Flag
    /** Phone number: "1" required, "2" hidden. */
    mobileSwitch?: Flag
    hidetel?: Flag
    hidecontacts?: Flag
    hidetitle?: Flag
    anonyswitch?: Flag
    /** 0: offers voice input for the text. */
    hideaudio?: Flag
    /** 1: large text. */
    linkinfo?: Flag
    contenttip?: string
    hideimg?: Flag
    hidevideo?: Flag
    linkstatus?: Flag
    /** 1: the post can offer an item for sale. */
    transfer?: Flag
    /** 1: offers the notification `tempId`. */
    wxapptip?: Flag
    tempId?: string
  }
  /** Titles of the sections. */
  diyinfo?: Partial<Record<string, string>> | []
  /** Tags to choose from. */
  label?: List<string>
  /** Order of the sections. */
  orderlist?: List<{ key: string }>
  user?: { nickname?: string; mobile?: string }
  /** 1: this post is free because of an invitation. */
  invitflag?: Flag
  /** 1: an invitation earns a free post. Above 1: only if a new user was invited. */
  invittip?: Id
  usecredit?: Flag
  credit?: Amount
  usemoney?: Flag
  price?: Amount
  usefree?: Flag
}

/** The fields of the publishing form. */
export interface PostForm {
  content: string
  keyword: string[]
  pictures: Uploaded[]
  video?: Uploaded
  anonymous: boolean
  nickname: string
  phone: string
  share_title: string
  /** 1: readers see the location. */
  locastatus: 0 | 1
  address: string
  lat: Id
  lng: Id
  link?: PostLinkItem
  /** 1: an item is for sale, 2: it has been sold. */
  transferstatus: 0 | 1 | 2
  transfermoney: string
  transferom: string
  /** Answers to the category's custom form, by field key. */
  answers: FormValues
}

/** Fields that are sent to the server and returned for editing. */
interface PostFields {
  onetype: Id
  type: Id
  content: string
  video_link: string
  nickname: string
  phone: string
  share_title: string
  locastatus: Flag
  address: string
  anonystatus?: Flag
  transferstatus: Id
  transfermoney: string
  transferom: string
  linkid?: Id
  linkplugin?: Id
  diyformid?: Id
}

export interface ReleasedPost extends PostFields {
  /** Empty for a new post. */
  id: Id
  keyword: string[]
  img: string[]
  lat: Id
  lng: Id
  latitude?: Id
  longitude?: Id
  invitflag?: Flag
  /** 1: pays the fee with points, 0: with money. */
  paytype?: 0 | 1
  /** Answers to the category's custom form, as JSON. */
  datas?: string
}

/** A stored post, as loaded for editing. Old posts lack some fields. */
export type EditedPost = Partial<PostFields> &
  CustomFormRecord & {
    keyword?: List<string>
    img_url?: List<string>
    /** Playable URL of `video_link`. */
    video_url?: string
    location?: { lat?: Id; lng?: Id } | null
    linkname?: string
    linkthumb?: string
  }

export const PICTURE_LIMIT = 9

const oneOf = <T extends number>(value: unknown, ...allowed: T[]) => allowed.find(one => one === Number(value)) ?? allowed[0]!
const textOf = (value: string | null | undefined) => (value === 'null' ? '' : (value ?? ''))

/** Creates the form for a new post, or for editing a stored one. */
export function postForm({ user }: PostFormSettings = {}, post: EditedPost = {}): PostForm {
  return {
    content: textOf(post.content),
    keyword: listOf(post.keyword),
    pictures: picturesOf(post.img_url),
    video: post.video_link ? { image: post.video_link, img: post.video_url || post.video_link } : undefined,
    anonymous: isOn(post.anonystatus),
    nickname: post.nickname ?? user?.nickname ?? '',
    phone: textOf(post.phone),
    share_title: textOf(post.share_title),
    locastatus: oneOf(post.locastatus, 0, 1),
    address: textOf(post.address),
    lat: post.location?.lat ?? '',
    lng: post.location?.lng ?? '',
    link: Number(post.linkid)
      ? { id: post.linkid!, name: post.linkname ?? '', plugin: post.linkplugin ?? '', thumb: post.linkthumb }
      : undefined,
    transferstatus: oneOf(post.transferstatus, 0, 1, 2),
    transfermoney: textOf(post.transfermoney),
    transferom: textOf(post.transferom),
    answers: Object.fromEntries(createFormFields(post).map(({ key, answer }) => [key, answer]))
  }
}

export const needsPhone = ({ set }: PostFormSettings, unchecked?: Flag) => isOn(set?.mobileSwitch) && !isOn(unchecked)

/** The visible lines of the contact section. A required phone number is always visible. */
export function contactLines(settings: PostFormSettings, anonymous: boolean, unchecked?: Flag) {
  const { hidecontacts, hidetel, hidetitle, mobileSwitch } = settings.set ?? {}
  return {
    name: !isOn(hidecontacts) && !anonymous,
    phone: needsPhone(settings, unchecked) || !(isOn(hidetel) || Number(mobileSwitch) === 2),
    title: !isOn(hidetitle)
  }
}

const sections = {
  nrmsorder: { title: 'nrmstitle', usual: () => say('内容描述', '내용설명') },
  imgorder: { title: 'imgtitle', usual: () => say('有图有真相', '실물이미지') },
  txxxorder: { title: 'txxxtitle', usual: () => say('填写信息', '정보 입력') },
  qxzorder: { title: 'qxztitle', usual: () => '选择关联商品或商户' },
  qtxxorder: { title: 'qtxxtitle', usual: () => '其他信息' }
}
type SectionKey = keyof typeof sections

/** The visible sections of the form, with the platform's order and titles. */
export function formSections(settings: PostFormSettings, hasOwnForm: boolean, unchecked?: Flag): { key: SectionKey; title: string }[] {
  const { hideimg, hidevideo, linkstatus, hidecontacts, hidetel, hidetitle } = settings.set ?? {}
  const isShown: Record<SectionKey, boolean> = {
    nrmsorder: true,
    imgorder: !(isOn(hideimg) && isOn(hidevideo)),
    txxxorder: ![hidecontacts, hidetel, hidetitle].every(isOn) || needsPhone(settings, unchecked),
    qxzorder: isOn(linkstatus),
    qtxxorder: hasOwnForm
  }
  const names = settings.diyinfo as Partial<Record<string, string>> | undefined
  return listOf(settings.orderlist)
    .map(({ key }) => key as SectionKey)
    .filter(key => isShown[key])
    .map(key => ({ key, title: names?.[sections[key].title] || sections[key].usual() }))
}

/** Describes the upload limits. */
export function uploadLimits(set: PostFormSettings['set']): string {
  const { hideimg, hidevideo } = set ?? {}
  if (isOn(hideimg)) return say('(最多上传1个视频)', '(1개 동영상 가능)')
  return isOn(hidevideo)
    ? say(`(最多上传${PICTURE_LIMIT}张图片)`, `(최대 ${PICTURE_LIMIT}개 이미지 가능)`)
    : say(`(最多上传${PICTURE_LIMIT}张图片、1个视频)`, `(최대 ${PICTURE_LIMIT}개 이미지,1개 동영상 가능)`)
}

const isLandline = (text: string) => /^(0\d{2,3}-)?\d{7,8}$/.test(text)

/**
 * Finds the first problem, in the order of the form. `others` holds the problems of sections that check themselves.
 * The server checks everything else.
 */
export function postFault(form: PostForm, settings: PostFormSettings, unchecked?: Flag, others: Partial<Record<SectionKey, Fault>> = {}) {
  const isSold = form.transferstatus === 1
  const mustCall = needsPhone(settings, unchecked)
  const phone = findFirstError([
    [mustCall && !form.phone, '请填写手机号', 'phone'],
    [mustCall && !isMobile(form.phone) && !isLandline(form.phone), '电话格式不正确', 'phone']
  ])
  const price = findFirstError([
    [isSold && !form.transferom, '请填写原价', 'transferom'],
    [isSold && !form.transfermoney, '请填写转让费', 'transfermoney']
  ])
  const inSections = formSections(settings, !!others.qtxxorder, unchecked).map(({ key, title }) => {
    if (key === 'nrmsorder') return findFirstError([[!form.content.trim(), `请填写${title}`, 'content']])
    return key === 'txxxorder' ? phone : others[key]
  })
  return [...inSections, price, phone].find(fault => fault)
}

interface Release {
  id: Id
  onetype: Id
  type: Id
  paytype?: 0 | 1
  ownForm?: { diyformid?: Id; answers: CustomFormAnswer[] }
}

/** Converts the form to request fields. */
export function postFields(form: PostForm, { invitflag }: PostFormSettings, { ownForm, paytype, ...release }: Release): ReleasedPost {
  const { content, keyword, pictures, video, anonymous, nickname, phone, share_title, link } = form
  const { locastatus, address, lat, lng, transferstatus, transfermoney, transferom } = form
  return {
    ...release,
    content,
    keyword,
    img: pictures.map(({ img }) => img),
    video_link: video?.image ?? '',
    nickname,
    phone,
    share_title,
    anonystatus: anonymous ? '1' : '0',
    locastatus: String(locastatus),
    address,
    lat,
    lng,
    ...(release.id && { latitude: lat, longitude: lng }),
    linkid: link?.id ?? '0',
    linkplugin: link?.plugin ?? '',
    transferstatus: String(transferstatus),
    transfermoney: transferstatus ? transfermoney : '',
    transferom: transferstatus ? transferom : '',
    invitflag,
    ...(paytype !== undefined && { paytype }),
    ...(ownForm && { diyformid: ownForm.diyformid, datas: JSON.stringify(ownForm.answers) })
  }
}
