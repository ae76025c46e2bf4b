import { shallowRef } from 'vue'

export type PayResult = 'paid' | 'cancelled' | 'unavailable'
export type PayFields = Record<string, unknown>

/** Payment services of the phone, added by a native shell. Each takes the payment fields that the server has signed. */
export const paymentServices: Record<string, (fields: PayFields) => Promise<PayResult>> = {}

interface TestPayment {
  fields: PayFields
  finish: (result: PayResult) => void
}

/** The open test payment. With the local server, it replaces the payment services. */
export const testPayment = shallowRef<TestPayment>()

export async function requestPayment(service: string, fields: PayFields): Promise<PayResult> {
  const pay = paymentServices[service]
  if (pay) return pay(fields)
  if (!import.meta.env.VITE_LOCAL_SERVER) return 'unavailable'
  return new Promise(resolve => {
    testPayment.value = {
      fields,
      finish(result) {
        testPayment.value = undefined
        resolve(result)
      }
    }
  })
}
