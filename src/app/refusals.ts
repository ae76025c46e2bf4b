import { showModal } from '@/platform/dialogs'
import { backPage, pushPage, relaunchPage, replacePage, topPage } from '@/platform/pages'
import { getStored } from '@/platform/storage'
import { SESSION_ENDED, showError } from './feedback'
import { isOn, type Flag } from './wire'
import { navigationTo } from './links'
import type { Answer, Response } from './request'
import { openLoginAfterExpiry } from './session'
import { state } from './store'

export interface RefusalData {
  url?: string
  avatartips?: Flag
  resume?: Flag
  tocard?: Flag
  apptip?: Flag
  mustmobile?: Flag
  is_perfect?: Flag
  dating_is_matchmaker?: Flag
  dating_is_vip?: Flag
}

interface Refusal {
  /** The part of `path` after "&do=". */
  action: string
  path: string
  message: string
  data: RefusalData
  answer: { url?: string; tocard?: Flag; toopen?: Flag; toperson?: Flag; mergeflag?: unknown }
  /** For background requests: show no message if the refusal offers no next step. */
  quiet?: boolean
  /** Calls the caller's `fail` with the whole response. */
  fail: () => void
  /** Calls the caller's `fail` with the body of the response. */
  failWithAnswer: () => void
}

interface Rule {
  when: (refusal: Refusal) => unknown
  then: (refusal: Refusal) => void
}

const MEMBERSHIP = 'pages/mainPages/memberCard/getMembership/getMembership'
const BIND_PHONE = 'pages/subPages2/cleanCustom/bindingPhone'

interface Question {
  title?: string
  ok?: string
  cancel?: string
  only?: 'ok'
}

/** Shows the refusal's message in a modal. */
async function askWithMessage(
  { message }: Refusal,
  { title = '友情提示', ok, cancel, only }: Question,
  onOk: () => void,
  onCancel?: () => void
) {
  const { confirm } = await showModal({ title, content: message, confirmText: ok, cancelText: cancel, showCancel: !only })
  if (confirm) onOk()
  else onCancel?.()
}

/** Returns a callback that opens the refusal's link, if there is one. */
const openIfGiven = (open: (url: string) => unknown, url: string | undefined) => () => void (url && open(url.replace(/^\//, '')))

const hasMessage =
  (...messages: string[]) =>
  ({ message }: Refusal) =>
    messages.includes(message)
/** Opens the page that the member needs first. If a tap was refused, the current page stays below it, with typed text. */
const showThenOpen =
  (route: string) =>
  ({ message }: Refusal) => {
    const open = topPage()?.touched ? pushPage : relaunchPage
    showError(message, () => open(route))
  }
const askToJoin = (refusal: Refusal) =>
  void askWithMessage(
    refusal,
    { ok: '开通', cancel: '确认' },
    () => replacePage(MEMBERSHIP),
    () => backPage()
  )
const isDating = ({ path }: Refusal) => path.includes('&p=dating')

/** How the app reacts to a refusal (errno 1). Only the first matching rule runs. The last rule always matches. */
export const refusalRules: Rule[] = [
  { when: ({ action }) => action === 'phoneDecrypt', then: ({ fail }) => fail() },
  {
    when: refusal =>
      hasMessage('请先绑定手机号')(refusal) && isOn(getStored('TextSubstitution')?.flag074) && topPage()?.route !== BIND_PHONE,
    then: refusal => void askWithMessage(refusal, { title: '', only: 'ok' }, () => navigationTo({ url: BIND_PHONE }))
  },
  {
    when: hasMessage('该商品会员特供，请先成为会员', '当前商品为会员限定，请先成为会员!', '此商品会员特供，请先开通会员'),
    then: refusal => void askWithMessage(refusal, { title: '温馨提示' }, () => pushPage(MEMBERSHIP))
  },
  {
    when: hasMessage('发帖数量已到上限，开通会员发布更多信息'),
    then: refusal => void askWithMessage(refusal, { ok: '开通' }, () => pushPage(MEMBERSHIP))
  },
  {
    when: hasMessage('请先设置配送地址'),
    then: refusal =>
      void askWithMessage(
        refusal,
        { only: 'ok' },
        openIfGiven(url => pushPage(`${url}&types=ptpsdz`), refusal.data.url)
      )
  },
  { when: refusal => hasMessage('房源详细信息仅会员可查看,请开通会员')(refusal) || isOn(refusal.answer.tocard), then: askToJoin },
  { when: refusal => hasMessage('仅会员可以发布需求，请开通会员。')(refusal) || isOn(refusal.answer.toopen), then: askToJoin },
  {
    when: refusal => hasMessage('去个人中心')(refusal) || isOn(refusal.answer.toperson),
    then: () => navigationTo({ url: 'pages/mainPages/userCenter/userCenter', navType: 'reLaunch' })
  },
  {
    when: hasMessage('功能已关闭，无法进行此操作'),
    then: refusal => void askWithMessage(refusal, { only: 'ok' }, openIfGiven(replacePage, refusal.data.url))
  },
  {
    when: ({ data }) => isOn(data.avatartips),
    then: refusal => void askWithMessage(refusal, { only: 'ok' }, () => (state.asksForProfile = true))
  },
  {
    when: ({ data }) => isOn(data.resume),
    then: refusal =>
      void askWithMessage(
        refusal,
        { ok: '查看说明' },
        openIfGiven(url => navigationTo({ url }), refusal.data.url)
      )
  },
  {
    when: refusal => isOn(refusal.data.tocard) && hasMessage('此信息仅会员可以查阅,请开通会员')(refusal),
    then: refusal =>
      void askWithMessage(
        refusal,
        { ok: '开通' },
        () => navigationTo({ url: MEMBERSHIP }),
        () => backPage()
      )
  },
  { when: ({ data }) => data.url === 'referer', then: refusal => void askWithMessage(refusal, { only: 'ok' }, () => backPage()) },
  { when: ({ data }) => isOn(data.apptip), then: ({ failWithAnswer }) => failWithAnswer() },
  { when: ({ answer }) => answer.mergeflag && answer.mergeflag !== '0', then: ({ fail }) => fail() },
  {
    when: ({ path, data }) =>
      path.includes('&p=distribution') &&
      !path.includes('&do=cashWithdrawalApply') &&
      (path.includes('&do=applyCondition') || (!path.includes('&do=disApply') && (isOn(data.mustmobile) || data.url))),
    then({ path, data }) {
      if (!path.includes('&do=applyCondition') && !isOn(data.mustmobile)) navigationTo({ url: data.url!, navType: 'reLaunch' })
    }
  },
  { when: refusal => isDating(refusal) && isOn(refusal.data.is_perfect), then: showThenOpen('pages/subPages2/blindDate/form/userInfo') },
  {
    when: refusal => isDating(refusal) && isOn(refusal.data.dating_is_matchmaker),
    then: showThenOpen('pages/subPages2/blindDate/form/matchmakerApply')
  },
  {
    when: ({ path, data }) =>
      (path.includes('&p=dating&do=dynamicList') && isOn(data.dating_is_vip)) || path.includes('p=dating&do=seeMemberInfo'),
    then: showThenOpen('pages/subPages2/blindDate/member/open')
  },
  {
    when: () => true,
    then: ({ message, fail, answer, quiet }) => {
      if (quiet) return fail()
      showError(message, () => {
        fail()
        openIfGiven(relaunchPage, answer.url)()
      })
    }
  }
]

const remedies: { asks: RegExp; way: string; to: string | (() => void) }[] = [
  { asks: new RegExp(`^${SESSION_ENDED}$`), way: '登录', to: openLoginAfterExpiry },
  { asks: /请先(开通|成为).*会员/, way: '去开通会员', to: MEMBERSHIP },
  { asks: /骑手.*请先入驻/, way: '去入驻', to: 'pagesA/Sendexpress/Riderinfo/Riderinfo' }
]

/** The next step for a refusal that the user can resolve: the text of the button, and the page or function behind it. */
export const nextStepForRefusal = (message: string) => remedies.find(({ asks }) => asks.test(message))

/** The message of a refusal, and whether the user has seen it. With `apptip`, `fail` gets only the response's body, before any message. */
export const readRefusal = (refused: Response | Answer) =>
  'errno' in refused ? { message: refused.message, isTold: false } : { message: refused.data.message, isTold: true }

/** Calls `then` once the user has seen the refusal's message. */
export function afterRefusalShown(refused: Response | Answer, then: (message: string) => void) {
  const { message, isTold } = readRefusal(refused)
  if (isTold) then(message)
  else showError(message, () => then(message))
}
