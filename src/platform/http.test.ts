import { expect, test, vi } from 'vitest'
import { sendHttp } from './http'

test('numbers and booleans in a response become text at any depth, except errno', async () => {
  const body = '{"errno":0,"data":{"type":3,"price":45.5,"none":0,"empty":false,"on":true,"gone":null,"list":[666,{"id":7}],"text":"a"}}'
  vi.stubGlobal('fetch', async () => new Response(body))
  const answer = await sendHttp('address', { timeout: 1000 })
  expect(answer).toMatchObject({
    data: {
      errno: 0,
      data: { type: '3', price: '45.5', none: '0', empty: '', on: '1', gone: null, list: ['666', { id: '7' }], text: 'a' }
    }
  })
})
