/** When the app was opened, by the server's clock. Before the first response, by the phone's clock. */
let openedAt = Date.now() - performance.now()

/** The server's current time in milliseconds. Changes of the phone's clock don't affect it. */
export const serverNow = () => openedAt + performance.now()

/** Takes the `Date` header of a response, which is in whole seconds. Responses from another origin may hide this header. */
export function setServerTime(date?: string | null) {
  const time = Date.parse(date ?? '')
  if (Math.abs(time - serverNow()) > 2000) openedAt = time - performance.now()
}
