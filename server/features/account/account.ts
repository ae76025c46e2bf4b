/*
 * Serves a member's own account: login, registration, passwords, the user centre, the profile,
 * closing the account and a top-up code. Login turns a phone number into a member and stores that
 * member under a random token in `world.sessions`. Two sets link actions that arrive in separate
 * requests: `registered` carries a new member to the first login, and `proved` carries a verified
 * number to the password reset. Both live in memory for one world, so a restart forgets them.
 */
import type { AccountActions } from '@/features/account/actions'
import { aboutUs, privacyPolicy, userAgreement } from '../../data/agreements'
import { memberTools } from '../../data/memberTools'
import { answer, refuse, type Feature } from '../../feature'
import { countCollected } from './collections'
import { qrSvg } from '../../qr'
import { checkCode } from '../../smsCodes'
import { storedAddress } from '../../uploads'
import { leave } from '../../world/accounts'
import { recordInvite } from '../../world/distribution'
import { unread } from '../../world/messages'
import { balance, post, yuan } from '../../world/money'
import { isInOrderList } from '../../world/orders'
import { byPhone, hasCard, join, memberOf, type Member } from '../../world/people'
import { endsSoon, pointBatches } from '../../world/points'
import { savedByCard } from '../../world/prices'

const RECHARGE_CODE = 'HUPAN50'
const RECHARGE = 5000

/**
 * Saving and reading in `setUserInfo` share these names, so a field added here is both accepted
 * and returned.
 */
const payout = ['bank_name', 'bank_username', 'card_number', 'alipay'] as const

/** The operator's settings of the user centre. */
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
  mmlink: 'pagesA/agreement/agreement?agremType=about&type=3',
  aboutsys: aboutUs
}

/** This server has no login with a messaging platform's account. `userData` makes guests log in before a purchase. */
type CityAccount = Omit<AccountActions, '&p=member&do=login'> & { '&p=member&do=userData': () => unknown }

export const account: Feature<CityAccount> = world => {
  /** Phone numbers that were verified by SMS. Each allows one password change. */
  const proved = new Set<string>()
  /** Members who have registered and not logged in yet. Only the login names the inviter. */
  const registered = new Set<Member>()

  return {
    '&p=member&do=getRegisterSet': () => ({
      img_switch: 0,
      sms_login: '1',
      sms_switch: '0',
      describe: userAgreement,
      privacy: privacyPolicy
    }),
    '&p=member&do=userLogin': ({ fields }) => {
      const { phone = '', password, type, head_id } = fields
      const known = byPhone(world, phone)
      // With type 2 the `password` field carries an SMS code, and an unknown number may go on to
      // join. Otherwise the member must exist and have a password, so an account without one is
      // refused even if the request sends empty text.
      if (Number(type) === 2) checkCode(password)
      else if (!known?.password || known.password !== password) throw refuse('手机号或密码不正确。演示账号 13800000000，密码 123456')
      const member = known ?? join(world, phone)
      // `delete` tells whether the member was still waiting for a first login and removes them at
      // the same time. A later login therefore no longer counts as new and can't record another
      // inviter.
      const isNew = !known || registered.delete(known)
      const inviter = memberOf(world, head_id)
      if (isNew && inviter) recordInvite(world, inviter, member)
      const token = crypto.randomUUID()
      world.sessions.set(token, member)
      return { token }
    },
    '&p=member&do=memberInfo': ({ isGuest, member }) => {
      // Guests have to be answered before `member()` is called, because it would refuse them. They
      // still get the screen settings.
      if (isGuest) return { ...screen, mid: '', nickname: '', avatar: '', mobilediv: 0 }
      const own = member()
      const { mid, nickname, avatar, mobile, profile } = own
      // The number in the `ordernum` fields is not the status: `ordernum1` counts status 0,
      // `ordernum2` status 1, `ordernum3` status 2, and `ordernum4` status 4. Status 3 is not
      // counted.
      const count = (status: number) => world.orders.filter(one => one.buyer === own && isInOrderList(one) && one.status === status).length
      const points = balance(world, own, 'points')
      return {
        ...screen,
        mid,
        nickname,
        avatar,
        mobile,
        truemobile: mobile,
        credit1: points,
        credit2: yuan(balance(world, own, 'balance')),
        halfcardflag: Number(hasCard(world, own)),
        ellipsismoney: yuan(savedByCard(world, own)),
        avatartips: profile.avatartips ?? 0,
        mobilediv: Number(!mobile),
        storeTextStatus: Number(world.stores.some(({ clerks }) => clerks.some(one => one.role === 1 && one.member === own))),
        collectnum: countCollected(world, own),
        news_total: unread(world, own),
        rdcredit: pointBatches(world, own).reduce((sum, batch) => (endsSoon(world, batch) ? sum + batch.left : sum), 0),
        ordernum1: count(0),
        ordernum2: count(1),
        ordernum3: count(2),
        ordernum4: count(4)
      }
    },
    '&p=member&do=userData': ({ member }) => ({ mid: member().mid, nickname: member().nickname }),
    '&p=member&do=setUserInfo': ({ fields, member }) => {
      const own = member()
      // Without type `set` nothing is written, and the call just returns the stored profile.
      if (fields.type === 'set') {
        const { avatar, nickname, realname, gender } = fields
        // Checked before the first assignment, so a request without a nickname changes nothing.
        if (!nickname) throw refuse('请填写昵称')
        own.nickname = nickname
        if (avatar) own.avatar = storedAddress(avatar)
        // Fields missing from the request are undefined and skipped below, so their stored values
        // survive, whereas empty text is written and clears the value. Each save also sets
        // `avatartips` to `0`, replacing the `1` from `register`.
        const filled = { realname, gender, avatartips: '0', ...Object.fromEntries(payout.map(name => [name, fields[name]])) }
        for (const [name, value] of Object.entries(filled)) if (value !== undefined) own.profile[name] = value
      }
      const { realname = '', gender = '0' } = own.profile
      // Unset names become empty text, so the response contains all four.
      const accounts = Object.fromEntries(payout.map(name => [name, own.profile[name] ?? '']))
      return { avatar: own.avatar, nickname: own.nickname, realname, gender, bankstatus: 1, alipaystatus: 1, ...accounts }
    },

    '&p=member&do=register': ({ fields }) => {
      if (!fields.password) throw refuse('请输入密码')
      checkCode(fields.code)
      if (byPhone(world, fields.phone)) throw refuse('该手机号已注册，请直接登录')
      // The account exists from here on, but nobody is logged in yet, as this action returns no
      // token.
      const member = join(world, fields.phone ?? '', fields.password)
      member.profile.avatartips = '1'
      registered.add(member)
    },
    '&p=member&do=checkCode': ({ fields }) => {
      if (!byPhone(world, fields.phone)) throw refuse('这个手机号还没有注册')
      checkCode(fields.code)
      // `resetPassword` looks this up by the member's stored `mobile`, so the two texts must be
      // identical.
      proved.add(fields.phone!)
    },
    '&p=member&do=resetPassword': ({ fields }) => {
      const owner = byPhone(world, fields.phone)
      // `delete` comes last because it uses up the verification, which must not happen while the
      // new password is missing. After one change the number has to be verified again.
      if (!owner || !fields.password || !proved.delete(owner.mobile)) throw refuse('请先验证手机号')
      owner.password = fields.password
    },
    '&p=member&do=integralpwd': ({ fields, member }) => {
      const own = member()
      if (!fields.pwd) throw refuse('请输入支付密码')
      checkCode(fields.code)
      own.profile.paypassword = fields.pwd
    },
    '&p=member&do=cancellation': ({ member }) => {
      leave(world, member())
    },

    '&p=Member&do=getInvitQr': ({ origin, member }) => ({
      img: qrSvg(`${origin}/#/pages/mainPages/index/index?head_id=${member().mid}`)
    }),
    '&p=member&do=balanceCodeUse': ({ fields, member }) => {
      const own = member()
      // Case doesn't matter, so `hupan50` passes. A missing code compares as undefined and is
      // refused.
      if (fields.codenum?.toUpperCase() !== RECHARGE_CODE) throw refuse(`充值码不正确，演示充值码为${RECHARGE_CODE}`)
      if (own.profile.recharged) throw refuse('这个充值码已经使用过了')
      // The mark sits on the member's profile, so the code works once for each member and not once
      // overall.
      own.profile.recharged = '1'
      post(world, own, 'balance', RECHARGE, '充值码充值')
      return answer({}, `充值成功，到账${yuan(RECHARGE)}元`)
    }
  }
}
