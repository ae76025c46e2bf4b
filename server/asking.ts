import { afterEach, beforeEach, vi } from 'vitest'
import { formBody } from '@/app/formBody'
import { createServer } from './index'

/* eslint-disable @typescript-eslint/no-explicit-any -- answers of any action */
export interface Answered {
  errno: number
  message: string
  data: any
}
/* eslint-enable */

/** Sends requests to a server like the app, for tests. Each seeded member has the token `local-<mid>`. */
export const asking =
  (server: ReturnType<typeof createServer>) =>
  async (token: string, action: string, fields: object = {}): Promise<Answered> => {
    const response = await server.request(`/addons/norvak_velquorin/core/common/uniapp.php?i=2${action}`, {
      method: 'POST',
      body: formBody({ ...fields, token }),
      headers: { 'content-type': 'application/x-www-form-urlencoded' }
    })
    return (await response.json()) as Answered
  }

/** Gives each test of a file its own server, and a clock that only `wait` moves forward. */
export function freshServer(now?: Date) {
  let server: ReturnType<typeof createServer>
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: now ?? Date.now() })
    server = createServer()
  })
  afterEach(() => void vi.useRealTimers())
  return {
    ask: (...asked: Parameters<ReturnType<typeof asking>>) => asking(server)(...asked),
    request: (path: string, init?: RequestInit) => server.request(path, init),
    wait: (seconds: number) => void vi.setSystemTime(Date.now() + seconds * 1000)
  }
}
