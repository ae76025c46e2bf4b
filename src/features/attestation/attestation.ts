import { canBeCalled, WRONG_PHONE } from '@/app/people'
import type { CustomFormAnswer, FormValues } from '@/components/form/customForm'
import type { Uploaded } from '@/app/upload'
import { listOf, type Id } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import type { AttestationRecord } from './actions'

export interface Standing {
  text: string
  /** Path of the status picture, below the image prefix. */
  image?: string
}

const OPEN = 'merchant/rzwrz.png'
const DONE = 'merchant/rzyrz.png'
export const REJECTED = 3

export const attestationStanding = (state: Id | undefined): Standing =>
  [
    { text: '未认证', image: OPEN },
    { text: '待审核', image: 'merchant/rzdsh.png' },
    { text: '已审核', image: DONE }
  ][Number(state ?? 0)] ?? { text: '被驳回', image: OPEN }

export function depositStanding(state: Id | undefined): Standing {
  if (Number(state ?? 0) === 0) return { text: '未缴费', image: OPEN }
  if (Number(state) === REJECTED) return { text: '被驳回' }
  return { text: '已缴费', image: Number(state) === 1 ? DONE : undefined }
}

interface AttestationForm {
  name: string
  cardnum: string
  phone: string
  /** One entry per box. Blank if the box is empty. */
  pictures: Uploaded[]
  /** Answers in the operator's additional form. */
  answers: FormValues
}

interface Kind {
  type: 1 | 2
  banner: string
  title: string
  /** In the order of the form. */
  fields: { name: 'name' | 'cardnum' | 'phone'; label: string; placeholder: string }[]
  picturesTitle: string
  /** The boxes for pictures, each with a sample. */
  boxes: { label: string; sample: string }[]
  moreTitle: string
  /** The error messages for missing fields, in the order of checking. */
  faults: [field: 'name' | 'phone' | 'cardnum' | 'pictures', fault: string][]
}

const phone = { name: 'phone', label: '联系电话', placeholder: '请输入联系电话' } as const
const NO_PHONE = '联系电话不能为空'

export const kinds = {
  person: {
    type: 1,
    banner: 'grrzBack.png',
    title: '基本信息',
    fields: [
      { name: 'name', label: '姓名', placeholder: '请输入真实姓名' },
      { name: 'cardnum', label: '身份证', placeholder: '请输入正确的身份证号码' },
      phone
    ],
    picturesTitle: '上传证件',
    boxes: [
      { label: '身份证正面', sample: 'sfzZ.png' },
      { label: '身份证反面', sample: 'sfzB.png' }
    ],
    moreTitle: '更多信息',
    faults: [
      ['name', '姓名不能为空'],
      ['phone', NO_PHONE],
      ['cardnum', '身份证号不能为空'],
      ['pictures', '请上传证件正反面']
    ]
  },
  store: {
    type: 2,
    banner: 'qyrzBack.png',
    title: '企业/个体工商户认证',
    fields: [
      { name: 'name', label: '主体名称', placeholder: '请输入企业/个体工商户认证' },
      { name: 'cardnum', label: '执照注册号', placeholder: '请输入执照注册号' },
      phone
    ],
    picturesTitle: '上传营业执照',
    boxes: [{ label: '营业执照', sample: 'yyzz.png' }],
    moreTitle: '完善更多信息',
    faults: [
      ['name', '主体名称不能为空'],
      ['phone', NO_PHONE],
      ['cardnum', '执照注册号不能为空'],
      ['pictures', '请上传营业执照']
    ]
  }
} satisfies Record<string, Kind>
export type AttestationKind = keyof typeof kinds

/** Fills the form with the data submitted earlier. Pictures keep their positions. */
export function attestationForm({ boxes }: Kind, { name, cardnum, phone, pic }: AttestationRecord = {}): AttestationForm {
  const pictures = (typeof pic === 'string' ? [pic] : (pic ?? [])) as Record<number, string>
  const count = Math.max(boxes.length, Object.keys(pictures).length)
  // Some records number the pictures from 1 instead of 0.
  const first = !(0 in pictures) && boxes.length in pictures ? 1 : 0
  const stored = (at: number) => pictures[at + first] ?? ''
  return {
    name: name ?? '',
    cardnum: cardnum ?? '',
    phone: phone ?? '',
    pictures: Array.from({ length: count }, (_, at) => ({ img: stored(at), image: stored(at) })),
    answers: {}
  }
}

export const attestationFault = ({ boxes, faults }: Kind, form: AttestationForm) =>
  findFirstError([
    ...faults.map(([field, text]) => {
      const isMissing = field === 'pictures' ? form.pictures.slice(0, boxes.length).some(({ image }) => !image) : !form[field]
      return [isMissing, text, field] as const
    }),
    [!canBeCalled(form.phone), WRONG_PHONE, 'phone']
  ])

/** Fields of a store's record that must not be sent back. */
const unsentFields = ['agreement', 'id', 'moreinfo', 'moreset']

/** The request fields. The other fields of a store's record are sent back unchanged. */
export function attestationFields({ type }: Kind, form: AttestationForm, record: AttestationRecord, answers?: CustomFormAnswer[]) {
  const { name, cardnum, phone, pictures } = form
  const own = {
    name,
    cardnum,
    phone,
    pic: pictures.map(({ image }) => image),
    ...(answers && { datas: JSON.stringify(answers) })
  }
  if (type === 1) return { att_id: record.att_id, ...own }
  const rest = Object.entries(record).filter(([field]) => !unsentFields.includes(field))
  const more = listOf(record.moreset).map((field, at) => [`m${at}`, field.value || (field.type === 'pics' ? [] : '')])
  return { ...Object.fromEntries([...rest, ...more]), ...own }
}
