/*
 * Sends stubbed responses through `sendHttp` and compares the parsed bodies with the expected
 * texts.
 */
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

test('whole numbers keep all their digits, and decimals and texts are not changed', async () => {
  // The escaped quote doesn't end this text. Its long numbers must stay as they are, because
  // quotes around them would break the JSON.
  const text = String.raw`"\\\" 6222020000001234567, [6222020000001234567"`
  // Only the plain 19-digit numbers get quotes. The point in 12.50000000000000001 and the exponent
  // in 1234567890123456e3 leave these two to `JSON.parse`, which may round them.
  const body = `{"card":6222020000001234567,"text":${text},"list":[-6222020000001234567,12.50000000000000001,1234567890123456e3]}`
  vi.stubGlobal('fetch', async () => new Response(body))
  expect(await sendHttp('address', { timeout: 1000 })).toMatchObject({
    data: { card: '6222020000001234567', text: JSON.parse(text), list: ['-6222020000001234567', '12.5', '1234567890123456000'] }
  })
})
