/*
 * Serves the member's own account: the figures of the user centre, the profile, registration,
 * passwords, closing the account and the recharge code. Handlers change the member objects in the
 * shared world directly. Resetting a password takes two requests in order, first checkCode and
 * then resetPassword, linked by the set of proved phones. That set and the list of used recharges
 * live in the closure, so they last as long as this feature instance.
 */
import { aboutUs } from '../data/agreements'
import { memberTools } from '../data/memberTools'
import { answer, refuse, type Feature } from '../feature'
import { cents, myOrders, yuan } from '../orders'
import { qrSvg } from '../qr'
import { checkCode } from '../smsCodes'
import { join } from './accounts'

const RECHARGE_CODE = 'HUPAN50'
/**
 * In cents, like the sums it is added to, so 50.00 yuan.
 */
const RECHARGE = 5000

/**
 * One list for both reading and saving the payout details, so a field added here is returned and
 * stored at once.
 */
const payout = ['bank_name', 'bank_username', 'card_number', 'alipay'] as const

/** What a member does with the own account: registering, the password, the profile and the figures of the user centre. */
export const member: Feature = world => {
  /** Phones whose owner has just proved to hold them, and may set a new password once. */
  const proved = new Set<string>()
  // Holds the mid of each member who has used the recharge code, which works once per member and
  // not once overall.
  const recharged = new Set<string>()
  // Members without a phone are skipped first. Otherwise a request with no phone would match the
  // first member who has none.
  const byPhone = (phone: unknown) => world.members.find(({ mobile }) => mobile && mobile === phone)
  const screen = {
    bgimg: '/addons/norvak_velquorin/h5/resource/image/userCenter/lake.png',
    halfcardstatus: '1',
    hideyue: '0',
    hidejifen: '0',
    hideOrder: 0,
    changeflag: 0,
    signstatus: '1',
    balancecode: '1',
    user_set: memberTools,
    aboutsys: aboutUs
  }

  return {
    '&p=member&do=memberInfo': call => {
      // Guests get the same screen with empty personal fields. This must come before
      // call.member(), which is meant for a signed-in member.
      if (!call.fields.token) return { ...screen, mid: '', nickname: '', avatar: '', mobilediv: 0 }
      const {
        mid,
        nickname,
        avatar,
        mobile,
        credit1 = 0,
        credit2 = '0.00',
        halfcardflag = 0,
        ellipsismoney = '0.00',
        avatartips = 0
      } = call.member()
      const orders = myOrders(world, call.member())
      // Counts the member's orders in one status. The four figures below use statuses 0, 1, 2 and
      // 4, so an order in status 3 appears in none of them.
      const count = (status: number) => orders.filter(order => order.status === status).length
      // The slash after the mid in the collected keys matters: without it member 1 would also
      // count the keys of member 12. rdcredit is a tenth of the points, rounded down, so 256
      // points give 25.
      return {
        ...screen,
        mid,
        nickname,
        avatar,
        mobile,
        truemobile: mobile,
        credit1,
        credit2,
        halfcardflag,
        ellipsismoney,
        avatartips,
        mobilediv: mobile ? 0 : 1,
        collectnum: [...world.collected].filter(key => key.startsWith(`${mid}/`)).length,
        news_total: 0,
        rdcredit: Math.floor(Number(credit1) / 10),
        ordernum1: count(0),
        ordernum2: count(1),
        ordernum3: count(2),
        ordernum4: count(4)
      }
    },
    '&p=member&do=setUserInfo': call => {
      const own = call.member()
      const { type, avatar, nickname, realname, gender } = call.fields
      if (type !== 'set') {
        // These names hide the ones from the request on purpose of reading: the answer shows the
        // stored values, with defaults for a profile never filled in.
        const { realname = '', gender = 0 } = own
        return {
          avatar: own.avatar,
          nickname: own.nickname,
          realname,
          gender,
          bankstatus: 1,
          alipaystatus: 1,
          ...Object.fromEntries(payout.map(field => [field, own[field] ?? '']))
        }
      }
      if (!nickname) throw refuse('请填写昵称')
      // An empty avatar keeps the old picture, but an empty realname is stored, because only
      // undefined counts as not sent. Saving also clears the avatartips flag that registering
      // sets.
      Object.assign(own, {
        nickname,
        avatartips: 0,
        ...(avatar && { avatar }),
        ...(realname !== undefined && { realname }),
        ...(gender !== undefined && { gender })
      })
      for (const field of payout) if (call.fields[field] !== undefined) own[field] = call.fields[field]
    },

    '&p=member&do=register': ({ fields }) => {
      if (!fields.password) throw refuse('请输入密码')
      // Nothing is read from the result of checkCode, so a wrong code can stop the registration
      // only by an exception.
      checkCode(fields.code)
      if (byPhone(fields.phone)) throw refuse('该手机号已注册，请直接登录')
      Object.assign(join(world, String(fields.phone), String(fields.password)), { avatartips: 1 })
    },
    '&p=member&do=checkCode': ({ fields }) => {
      if (!byPhone(fields.phone)) throw refuse('这个手机号还没有注册')
      checkCode(fields.code)
      // Remembered only after the code has passed; resetPassword depends on it.
      proved.add(fields.phone)
    },
    '&p=member&do=resetPassword': ({ fields }) => {
      const owner = byPhone(fields.phone)
      // The order of the conditions matters: delete runs last, so a request with an empty password
      // doesn't use up the proof. Once it has run, a second reset needs a new code.
      if (!owner || !fields.password || !proved.delete(fields.phone)) throw refuse('请先验证手机号')
      owner.password = String(fields.password)
    },
    '&p=member&do=integralpwd': call => {
      const own = call.member()
      if (!call.fields.pwd) throw refuse('请输入支付密码')
      checkCode(call.fields.code)
      own.paypassword = String(call.fields.pwd)
    },
    '&p=member&do=cancellation': call => {
      const own = call.member()
      world.members.splice(world.members.indexOf(own), 1)
      // Signs the member out everywhere, since several tokens can belong to one mid. Deleting
      // entries of a Map while looping over it is allowed in JavaScript.
      for (const [token, mid] of world.sessions) if (mid === own.mid) world.sessions.delete(token)
    },

    '&p=Member&do=getInvitQr': call => ({ img: qrSvg(`${call.origin}/#/pages/mainPages/index/index?head_id=${call.member().mid}`) }),
    '&p=member&do=balanceCodeUse': call => {
      const own = call.member()
      if (String(call.fields.codenum).toUpperCase() !== RECHARGE_CODE) throw refuse(`充值码不正确，演示充值码为${RECHARGE_CODE}`)
      if (recharged.has(own.mid)) throw refuse('这个充值码已经使用过了')
      recharged.add(own.mid)
      // The balance is stored as text in yuan, so it is added in cents and written back: '12.50'
      // becomes 1250 + 5000 = 6250, that is '62.50'.
      own.credit2 = yuan(cents(own.credit2) + RECHARGE)
      return answer({}, `充值成功，到账${yuan(RECHARGE)}元`)
    }
  }
}
