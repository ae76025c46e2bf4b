/*
 * Serves a custom form with its saved answers, the filter and industry lists, and the agreement
 * texts shown at registration and store entry. The form handler both writes and reads: a request
 * with the operation 'set' stores answers, and any other returns the fields with the stored
 * answers filled in. Those answers live in a map made when the feature is created, so they last as
 * long as that instance.
 */
import { feeNotes, privacyPolicy, storeAgreement, userAgreement } from '../data/agreements'
import { customForm } from '../data/customForm'
import { filters, industries } from '../data/filters'
import { refuse, type Feature } from '../feature'

interface FormAnswer {
  id: string
  data: string | string[]
  key: string
}

export const forms: Feature = () => {
  /** Submitted answers by member and kind of attestation. */
  const submitted = new Map<string, FormAnswer[]>()

  return {
    '&p=attestation&do=infoSet': call => {
      const { type, operation, datas } = call.fields
      // One set of answers is kept per member and type, so saving again replaces the earlier set
      // as a whole.
      const place = `${call.member().mid} ${type}`
      if (operation === 'set') {
        const answers = JSON.parse(datas) as FormAnswer[]
        // A field is known by its position in the list, written as text: the third field matches
        // the answer with key "2". Reordering the list would therefore attach stored answers to
        // other fields. An empty string or empty array has length 0 and counts as missing.
        const missing = customForm.list.find(
          ({ data }, key) => Number(data.is_required) && !answers.find(answer => answer.key === String(key))?.data.length
        )
        if (missing) throw refuse(`请填写${missing.data.title}`)
        submitted.set(place, answers)
        return {}
      }
      const list = customForm.list.map((field, key) => ({
        ...field,
        data: { ...field.data, value: submitted.get(place)?.find(answer => answer.key === String(key))?.data }
      }))
      return { diyformid: customForm.diyformid, diyform: { list } }
    },

    '&do=SelectInfo': ({ fields }) => {
      // Checks own keys only, so that an inherited name such as "toString" is refused too.
      if (!Object.hasOwn(filters, fields.type)) throw refuse('没有这种筛选')
      return filters[fields.type]
    },
    '&p=recruit&do=industryList': ({ query }) => industries(Number(query.type), query.pid),

    '&p=member&do=getRegisterSet': () => ({
      img_switch: 0,
      sms_login: '1',
      sms_switch: '0',
      describe: userAgreement,
      privacy: privacyPolicy
    }),
    '&p=store&do=storeSettled': () => ({ describe: storeAgreement, privacy: privacyPolicy }),
    '&p=store&do=chargeList': () => ({ describe: feeNotes, privacy: privacyPolicy })
  }
}
