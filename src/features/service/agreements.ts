interface Agreement {
  action: '&p=member&do=getRegisterSet' | '&p=member&do=memberInfo' | '&p=store&do=storeSettled' | '&p=store&do=chargeList'
  title: string
}

const kinds: Record<string, Agreement> = {
  user: { action: '&p=member&do=getRegisterSet', title: '用户协议' },
  store: { action: '&p=store&do=storeSettled', title: '入驻协议' },
  about: { action: '&p=member&do=memberInfo', title: '关于我们' }
}
const fees: Agreement = { action: '&p=store&do=chargeList', title: '付费说明' }

/** Which text an `agremType` asks for. */
export const agreementOf = (agremType = ''): Agreement => (Object.hasOwn(kinds, agremType) ? kinds[agremType]! : fees)

export interface AgreementTexts {
  describe?: string
  privacy?: string
  aboutsys?: string
}

export function agreementText(texts: AgreementTexts, type = '1'): string {
  const field = type === '1' ? 'describe' : type === '3' ? 'aboutsys' : 'privacy'
  return texts[field] ?? ''
}
