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

/** Asks a server as the app does, for tests. Everybody who lives in the city has the token `local-<mid>`. */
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

/** For the head of a test file: every test gets a server of its own, and a clock that moves only by `wait`. */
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
