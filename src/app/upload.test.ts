/*
 * Checks that aborting the signal of `uploadVideo` before its check of the video has finished
 * makes it reject without reaching `XMLHttpRequest.send`.
 */
import { expect, test, vi } from 'vitest'
import { uploadVideo } from './upload'

test('a video that the user cancels while it is being checked is not sent', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async () => ({ blob: async () => new Blob(['film'], { type: 'video/mp4' }) }))
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(() => {})
  const stop = new AbortController()
  const ended = vi.fn()
  uploadVideo('film', { signal: stop.signal }).catch(ended)
  stop.abort()
  await vi.advanceTimersByTimeAsync(0)
  expect(ended).toHaveBeenCalled()
  // Lets timers that are still pending run out, so that a late `send` would be caught as well.
  await vi.advanceTimersByTimeAsync(5000)
  expect(send).not.toHaveBeenCalled()
})
