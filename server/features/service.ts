import { refuse, type Feature, type Member } from '../feature'
import { picture } from '../pictures'
import { posterAddress, posterGrounds } from '../posters'
import { checkCode, sendCode } from '../smsCodes'

const newcomerPackets = [
  {
    id: '901',
    title: '新人见面礼',
    cut_money: '8',
    full_money: '满 30 元可用',
    redpack_type: 1,
    usetime_text: '领取后 7 天内有效',
    use_where: '全平台商家可用'
  },
  {
    id: '902',
    title: '美食红包',
    cut_money: '15',
    full_money: '满 80 元可用',
    redpack_type: 1,
    usetime_text: '领取后 7 天内有效',
    use_where: '美食商家可用'
  }
]

const packetColors = { bg_color: '#F2583E', price_color: '#E8431F', button_color: '#FFE2A3', text_color: '#B3360F' }

const hasPackets = (member: Member | undefined) => !!member?.redpacks

const digits = () => String(Math.floor(Math.random() * 10_000)).padStart(4, '0')

function drawDigits(text: string) {
  const letters = [...text].map(
    (letter, index) =>
      `<text x="${10 + index * 21}" y="${27 + (index % 2) * 4}" transform="rotate(${index % 2 ? 8 : -8} ${16 + index * 21} 20)">${letter}</text>`
  )
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="40" font-family="serif" font-size="26" fill="#3b5bdb"><rect width="100" height="40" fill="#eef1ff"/><path d="M0 12 100 30M0 34 100 8" stroke="#9fb0ff"/>${letters.join('')}</svg>`
  return `data:image/svg+xml;base64,${btoa(drawing)}`
}

export const service: Feature = world => {
  /** Picture codes that wait for their answer, by their time stamp. */
  const pictureCodes = new Map<string, string>()
  const followers = new Set<string>()

  return {
    '&do=GVC': () => {
      const time = world.nextId()
      const code = digits()
      pictureCodes.set(time, code)
      return { image_data: drawDigits(code), time }
    },
    '&do=PIN': ({ fields }) => {
      if (fields.time && pictureCodes.get(fields.time) !== fields.code) throw refuse('图形验证码不正确')
      if (Number(fields.type) === 1 && world.members.some(({ mobile }) => mobile && mobile === fields.phone))
        throw refuse('该手机号已注册，请直接登录')
      sendCode(String(fields.phone))
    },
    '&p=member&do=changeMobile': call => {
      const member = call.member()
      const { mobile, code, mergeflag } = call.fields
      checkCode(code)
      if (!/^1\d{10}$/.test(mobile)) throw refuse('手机号不正确')
      const owner = world.members.find(one => one.mobile === mobile)
      if (owner === member) throw refuse('这个号码已经绑定', { code: 1 })
      if (owner && !mergeflag) throw refuse('该手机号已有账号，是否合并到该账号？', {}, { mergeflag: 1 })
      if (!owner) {
        member.mobile = mobile
        return {}
      }
      const token = crypto.randomUUID()
      world.sessions.set(token, owner.mid)
      return { token }
    },
    '&p=member&do=phoneDecrypt': () => {
      throw refuse('本地演示服务器没有手机号授权')
    },

    // Only 周大树 is invited to follow the account, until he has looked at it. Nobody is held up.
    '&do=Follow': call => {
      const mid = call.visitor()?.mid
      const invited = String(call.fields.type) === '0' && mid === '2' && !followers.has(mid)
      return { status: invited ? 1 : 0, gzimage: picture('mobile-phone+speech-balloon', 400, 400) }
    },
    '&do=follow': () => ({ status: 0 }),
    '&do=TopFollow': call => {
      const member = call.visitor()
      if (member) followers.add(member.mid)
    },

    '&p=redpack&do=newRedPackInfo': call => {
      const taken = hasPackets(call.visitor())
      return {
        switch: taken ? 0 : 1,
        get_status: taken ? 1 : 0,
        list: taken ? [] : newcomerPackets,
        next: '',
        intervalmin: 24 * 60,
        color: packetColors,
        image: picture('red-envelope+party-popper+sparkles', 640, 260, { title: '新人红包', text: '见面有礼，先省一笔', tone: 1 })
      }
    },
    '&p=redpack&do=festivalRedPackDesc': () => ({ switch: 1, list: [], current: '', next: '', intervalmin: 24 * 60 }),
    '&p=redpack&do=getRedPack': call => {
      const member = call.member()
      if (hasPackets(member)) throw refuse('您已经领取过了')
      const ids = String(call.fields.id).split(',')
      member.redpacks = newcomerPackets.filter(({ id }) => ids.includes(id))
    },

    '&do=Poster': ({ fields, origin }) => ({
      url: posterAddress(String(fields.type ?? ''), String(fields.id ?? ''), String(fields.bg_img ?? ''), `${origin}/`),
      bg_list: posterGrounds
    })
  }
}
