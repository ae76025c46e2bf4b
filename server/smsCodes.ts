import { refuse } from './feature'

const CODE = '1234'

/** Sends no real message. The code is always the same and is written to the log. */
export function sendCode(phone: string) {
  if (!/^1\d{10}$/.test(phone)) throw refuse('手机号不正确')
  console.info(`短信验证码 ${CODE} → ${phone}`)
}

export function checkCode(code: unknown) {
  if (code !== CODE) throw refuse(`验证码不正确，演示验证码为${CODE}`)
}
