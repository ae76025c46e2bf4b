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
