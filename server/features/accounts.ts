import { refuse, type Feature } from '../feature'

export const accounts: Feature = world => ({
  '&p=member&do=memberInfo': call => {
    const { mid, nickname, avatar, mobile } = call.member()
    return { mid, nickname, avatar, truemobile: mobile, halfcardflag: 0, avatartips: 0 }
  },
  '&p=member&do=userLogin': ({ fields }) => {
    const member = world.members.find(({ mobile, password }) => mobile && mobile === fields.phone && password === fields.password)
    if (!member) throw refuse('手机号或密码不正确')
    const token = crypto.randomUUID()
    world.sessions.set(token, member.mid)
    return { token }
  }
})
