import { shallowRef } from 'vue'

export type PayResult = 'paid' | 'cancelled' | 'unavailable'
export type PayFields = Record<string, unknown>

/** A payment service of the phone; a native shell adds its own. Each takes the fields that the server signed. */
export const paymentServices: Record<string, (fields: PayFields) => Promise<PayResult>> = {}

interface TestPayment {
  fields: PayFields
  finish: (result: PayResult) => void
}

/** The labelled sheet that stands in for the payment services, with the local server only. */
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
