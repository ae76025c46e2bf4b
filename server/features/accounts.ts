/*
 * Logs members in by password or SMS code and creates a member when a code comes with an unknown
 * number. The session keeps the member's mid under a random token.
 */
import { refuse, type Feature, type Member } from '../feature'
import { picture } from '../pictures'
import { checkCode } from '../smsCodes'
import type { World } from '../world'

/** Whoever proves a number that nobody has becomes a member, with something to start with. */
export function join(world: World, mobile: string, password = ''): Member {
  // Accepts 11 digits starting with 1. Whether the number is taken isn't tested here, so the
  // caller has to look for a member first.
  if (!/^1\d{10}$/.test(mobile)) throw refuse('手机号不正确')
  const member: Member = {
    mid: world.nextId(),
    mobile,
    password,
    nickname: `街坊${mobile.slice(-4)}`,
    avatar: picture('waving-hand', 200, 200),
    credit1: 300,
    credit2: '200.00',
    isNew: true
  }
  world.members.push(member)
  return member
}

export const accounts: Feature = world => ({
  '&p=member&do=userLogin': ({ fields }) => {
    // The test for an empty `mobile` keeps members without a number from matching a request with
    // an empty one.
    const known = world.members.find(({ mobile }) => mobile && mobile === fields.phone)
    if (Number(fields.type) === 2) checkCode(fields.password)
    else if (!known?.password || known.password !== fields.password) throw refuse('手机号或密码不正确。演示账号 13800000000，密码 123456')
    const member = known ?? join(world, String(fields.phone))
    const token = crypto.randomUUID()
    world.sessions.set(token, member.mid)
    return { token }
  }
})
