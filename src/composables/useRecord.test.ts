/*
 * Checks how `useRecord` settles competing and failing requests, using promises that the test
 * resolves by hand or at once.
 */
import { expect, test } from 'vitest'
import type { Answer } from '@/app/request'
import { useRecord } from './useRecord'

const answer = <T>(data: T): Answer<T> => ({ errno: 0, message: '', data })

test('only the response to the latest request counts, and a failed refresh keeps the old record', async () => {
  const asked: ((found: Answer<string | null> | undefined) => void)[] = []
  const { record, loading, failed, missing, reload } = useRecord(
    () => new Promise<Answer<string | null> | undefined>(resolve => asked.push(resolve))
  )
  // The load at creation is `asked[0]` and this one is `asked[1]`. Answering them in reverse makes
  // the older response arrive last.
  const again = reload()
  asked[1]!(answer('new'))
  await again
  asked[0]!(answer('old'))
  await Promise.resolve()
  expect([record.value, loading.value, failed.value]).toEqual(['new', false, false])

  const refreshed = reload()
  // Without an answer the request has failed, but `missing` stays false because 'new' is still
  // there.
  asked[2]!(undefined)
  await refreshed
  expect([record.value, failed.value, missing.value]).toEqual(['new', true, false])
})

test('a success without data counts as a failure', async () => {
  const { reload, missing } = useRecord(() => Promise.resolve(answer(null)), { now: false })
  await reload()
  expect(missing.value).toBe(true)
})
