/*
 * Types one action that both reads and saves an attestation form. The union ties `datas` to `set`,
 * and either operation answers with the form record.
 */
import type { CustomFormRecord } from '@/components/form/customForm'
import type { Id } from '@/app/wire'

export interface ServiceActions {
  /** `type` 1 is the attestation of a person. */
  '&p=attestation&do=infoSet': (
    fields: { type: 1; sid?: Id } & ({ operation: 'get' } | { operation: 'set'; datas: string })
  ) => CustomFormRecord
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends ServiceActions {}
}
