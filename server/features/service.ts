/*
 * Serves a custom form and keeps each member's answers in memory, so later requests get the form
 * back with those answers filled in.
 */
import type { ServiceActions } from '@/features/service/actions'
import { answered, customForm, unanswered } from '../data/customForm'
import { refuse, type Feature } from '../feature'

export const service: Feature<ServiceActions> = () => {
  /** Submitted answers, as JSON, by member and kind of attestation. */
  const submitted = new Map<string, string>()

  return {
    '&p=attestation&do=infoSet': ({ fields, member }) => {
      const place = `${member().mid} ${fields.type}`
      if (fields.operation === 'set') {
        // The check comes before saving, so an incomplete form leaves earlier answers untouched.
        const missing = unanswered(customForm.list, fields.datas)
        if (missing) throw refuse(`请填写${missing}`)
        submitted.set(place, fields.datas!)
      }
      return { diyformid: customForm.diyformid, diyform: { list: answered(customForm.list, submitted.get(place)) } }
    }
  }
}
