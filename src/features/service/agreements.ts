/*
 * Pairs each agreement with its title and the request that loads its texts. `agreementOf` picks
 * the pair, and `agreementText` then takes one text out of the loaded answer.
 */
import { ask, type Answer } from '@/app/request'

interface AgreementTexts {
  describe?: string
  privacy?: string
  aboutsys?: string
}

interface Agreement {
  load: () => Promise<Answer<AgreementTexts> | undefined>
  title: string
}

/**
 * Looked up by own keys only, so a type such as `toString` gets the fees and not an inherited
 * method.
 */
const kinds: Record<string, Agreement> = {
  user: { load: () => ask('&p=member&do=getRegisterSet'), title: '用户协议' },
  store: { load: () => ask('&p=store&do=storeSettled', { id: '' }), title: '入驻协议' },
  about: { load: () => ask('&p=member&do=memberInfo'), title: '关于我们' }
}
const fees: Agreement = { load: () => ask('&p=store&do=chargeList', {}), title: '付费说明' }

/** The agreement for an `agremType`. Unknown types show the fees. */
export const agreementOf = (agremType = ''): Agreement => (Object.hasOwn(kinds, agremType) ? kinds[agremType]! : fees)

/**
 * Type 1 reads `describe`, 3 reads `aboutsys`, and other values read `privacy`.
 */
export function agreementText(texts: AgreementTexts, type = '1'): string {
  const field = type === '1' ? 'describe' : type === '3' ? 'aboutsys' : 'privacy'
  return texts[field] ?? ''
}
