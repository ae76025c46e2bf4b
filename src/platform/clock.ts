/** When the page was opened by the server's clock; by the phone's until a server has answered. */
let opened = Date.now() - performance.now()

/** The server's present in milliseconds. It goes on evenly, whatever the phone's clock says. */
export const serverNow = () => opened + performance.now()

/** Hears the `Date` of each answer, in whole seconds. Answers from another site may keep it to themselves. */
export function setServerTime(date?: string | null) {
  const time = Date.parse(date ?? '')
  if (Math.abs(time - serverNow()) > 2000) opened = time - performance.now()
}
