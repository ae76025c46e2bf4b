/*
 * Edits a reactive form and checks the coordinates right after each assignment, without
 * `nextTick`, because the watchers are synchronous.
 */
import { expect, test } from 'vitest'
import { effectScope, reactive } from 'vue'
import { useAddressCoordinates } from './useAddressCoordinates'

test('coordinates stay when details are added to the address, and are deleted with another address', () => {
  const form = reactive({ work_address: '', work_lng: '', work_lat: '' })
  effectScope().run(() => useAddressCoordinates(() => form, 'work_'))
  const pick = (work_address: string, lat: string) => Object.assign(form, { work_address, work_lat: lat, work_lng: '120' })

  pick('信义坊 3 幢', '30')
  form.work_address = '信义坊 3 幢 2 单元 601'
  expect(form).toMatchObject({ work_lat: '30', work_lng: '120' })
  // '信义坊' doesn't contain '信义坊 3 幢', so the latitude is cleared first. Setting '30' again then
  // counts as a change and makes '信义坊' the remembered address.
  pick('信义坊', '30')
  form.work_address = '信义坊 8 幢'
  expect(form.work_lat).toBe('30')
  form.work_address = '运河边 1 号'
  expect(form).toMatchObject({ work_lat: '', work_lng: '' })
  pick('小河直街', '31')
  expect(form.work_lat).toBe('31')
  form.work_address = ''
  expect(form.work_lat).toBe('')
})
