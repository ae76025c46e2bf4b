import type { ServiceActions } from '@/features/service/actions'
import { feeNotes, privacyPolicy, storeAgreement } from '../data/agreements'
import { customForm } from '../data/customForm'
import { refuse, type Feature } from '../feature'

interface FormAnswer {
  id: string
  data: string | string[]
  key: string
}

export const service: Feature<ServiceActions> = () => {
  /** Submitted answers by member and kind of attestation. */
  const submitted = new Map<string, FormAnswer[]>()

  return {
    '&p=store&do=storeSettled': () => ({ describe: storeAgreement, privacy: privacyPolicy }),
    '&p=store&do=chargeList': () => ({ describe: feeNotes, privacy: privacyPolicy }),
    '&p=attestation&do=infoSet': ({ fields, member }) => {
      const place = `${member().mid} ${fields.type}`
      if (fields.operation === 'set') {
        const answers = JSON.parse(fields.datas ?? '[]') as FormAnswer[]
        const missing = customForm.list.find(
          ({ data }, key) => Number(data.is_required) && !answers.find(answer => answer.key === String(key))?.data.length
        )
        if (missing) throw refuse(`请填写${missing.data.title}`)
        submitted.set(place, answers)
      }
      const list = customForm.list.map((field, key) => ({
        ...field,
        data: { ...field.data, value: submitted.get(place)?.find(answer => answer.key === String(key))?.data }
      }))
      return { diyformid: customForm.diyformid, diyform: { list } }
    }
  }
}
