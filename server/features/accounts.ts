import { aboutUs } from '../data/agreements'
import { refuse, type Feature } from '../feature'
import { checkCode } from '../smsCodes'

export const accounts: Feature = world => ({
  '&p=member&do=memberInfo': call => {
    const { mid, nickname, avatar, mobile } = call.member()
    return { mid, nickname, avatar, truemobile: mobile, halfcardflag: 0, avatartips: 0, aboutsys: aboutUs }
  },
  '&p=member&do=userLogin': ({ fields }) => {
    const member = world.members.find(({ mobile }) => mobile && mobile === fields.phone)
    if (Number(fields.type) === 2) checkCode(fields.password)
    else if (member?.password !== fields.password) throw refuse('手机号或密码不正确。演示账号 13800000000，密码 123456')
    if (!member) throw refuse('这个手机号还没有注册')
    const token = crypto.randomUUID()
    world.sessions.set(token, member.mid)
    return { token }
  }
})
