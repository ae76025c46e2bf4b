/*
 * Drives the real request code, pages, storage and session through a stubbed `fetch`, so that a
 * test needs only a made-up server response to check what the user sees and what is kept. Each
 * test sets `reply`, sends through `askServer` or the local `ask`, and then reads the results from
 * the page stack, storage, `sent` and `dialogState`. The stub, a first `reply` and the app launch
 * come before the tests, in that order. Pages, session and most storage carry over from one test
 * to the next, so tests compare with a depth or edition measured beforehand and set the tokens
 * they rely on.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { dialogState } from '@/platform/dialogs'
import { backPage, getPages, pageReady, pushPage, replacePage, startPages, topPage } from '@/platform/pages'
import { startAction, stopWaiting } from '@/platform/still'
import { getStored, setStored } from '@/platform/storage'
import { launchApp } from '.'
import { storeDraft, readDraft } from './drafts'
import { mayBeDone } from './feedback'
import { navigationTo, openPage } from './links'
import { withOwnErrorDisplay } from './outages'
import { ask as askTyped, type AskOptions } from './request'
import { logOut, openSession, readLaunchLink, setAppRoot, setMember, switchToMergedAccount } from './session'
import { shareCard } from './shareCards'
import { site } from './site'
import { state } from './store'

const sent: { url: string; body: URLSearchParams }[] = []
/**
 * Read anew at each call of the stub, so a test can change the answer between two requests. A
 * rejected promise stands for a lost connection, and one that never settles for a server that
 * stays silent.
 */
let reply: (url: string) => Response | Promise<Response>

const json = (body: object) => new Response(JSON.stringify(body))
/**
 * Even 0 ms lets waiting promise callbacks run first. Tests need this after `modal.answer(true)`,
 * because the page that OK opens appears only later.
 */
const pause = (milliseconds = 0) => new Promise(resolve => setTimeout(resolve, milliseconds))

vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
  sent.push({ url, body: new URLSearchParams(body) })
  return reply(url)
})

// Must be set before the launch, since the stub calls `reply` for any request made while the app
// starts.
reply = () => json({ errno: 0, message: '', data: {} })
launchApp()
startPages()

beforeEach(() => {
  // Emptied in place, because the stub keeps pushing to this same array.
  sent.length = 0
  // Loops over a copy, since answered dialogs leave the list. The answer `false` closes leftovers
  // without following their OK link, and lets tests count on `modals[0]` being their own dialog.
  for (const modal of [...dialogState.modals]) modal.answer(false)
  setStored('TextSubstitution', undefined)
})

/** `ask` for actions that no feature has declared. */
const askServer = askTyped as (action: string, fields?: object, options?: AskOptions) => ReturnType<typeof askTyped>

/** Sends a request that gets this response. Returns the result and the `fail` callback. */
async function ask(path: string, answer: object) {
  reply = () => json(answer)
  const fail = vi.fn()
  return { answer: await askServer(path, {}, { fail }), fail }
}

test('the app’s own fields replace the caller’s, and missing values are sent as empty text', async () => {
  setStored('norvak_user_token', 'token')
  setStored('agencyData', { aid: '7' })
  setAppRoot()
  // `question` spreads the caller's fields first and its own after them, so the `aid` of 99 loses
  // to the area's 7. Nested values become bracketed names, such as `list[0]` and `record[name]`,
  // while null and an empty list become empty text.
  await askServer('&do=X', { aid: '99', list: ['a', 'b'], none: null, empty: [], record: { name: 1 } })
  expect(Object.fromEntries(sent[0]!.body)).toEqual({
    aid: '7',
    'list[0]': 'a',
    'list[1]': 'b',
    none: '',
    empty: '',
    'record[name]': '1',
    wxapp_id: '1',
    token: 'token',
    source: ''
  })
  expect(sent[0]!.url).toMatch(/uniapp\.php\?i=2&do=X$/)
})

describe('responses', () => {
  test('an expired session deletes the token, even in a successful response', async () => {
    setStored('norvak_user_token', 'old')
    // `errno` 0 alone would count as success, but `handleResponse` tests `isLoggedOut` first, and
    // `relogin` is enough for that. `fail` stays silent because it belongs to refusals, which have
    // `errno` 1.
    const { answer, fail } = await ask('&do=X', { errno: 0, relogin: 1, data: {} })
    expect(getStored('norvak_user_token')).toBeUndefined()
    expect(answer).toBeUndefined()
    expect(fail).not.toHaveBeenCalled()
  })

  test('a late response about an expired session doesn’t end the new session', async () => {
    setStored('norvak_user_token', 'old')
    // Deliberately not awaited: `ask` reads the token `old` before its first pause, so the next
    // line replaces it while the request is under way. When the response arrives, `old` no longer
    // equals the stored `new`, and nothing is removed.
    const asked = ask('&do=X', { errno: 2 })
    setStored('norvak_user_token', 'new')
    await asked
    expect(getStored('norvak_user_token')).toBe('new')
  })

  // `{"errno":7}` is readable JSON, but 7 isn't among the accepted values 0, 1, 2 and 5. The
  // others have no `errno` at all. Since a response did arrive, `isTransportError` is false, which
  // selects the text about the server.
  test.each(['null', 'plain text', '', '{"errno":7}'])(
    'an invalid response (%j) is reported as a server problem, not as a network problem',
    async body => {
      reply = () => new Response(body)
      const fail = vi.fn()
      expect(await askServer('&do=X', {}, { fail })).toBeUndefined()
      expect(dialogState.toast.value?.text).toBe('服务器暂时没有响应，请稍后再试')
      expect([fail.mock.calls.length, dialogState.modals.length]).toEqual([0, 0])
    }
  )

  test('two requests that need a login open the login page once', async () => {
    const depth = getPages().length
    // The first response opens the login page and sets `site.loginstate` for one second. The
    // second finds another page on top and the flag set, so it opens nothing. The flag outlasts
    // this test, which is why later login tests reset it.
    await Promise.all([ask('&do=X', { errno: 5 }), ask('&do=Y', { errno: 5 })])
    expect(getPages()).toHaveLength(depth + 1)
    expect(topPage()!.route).toBe('pages/mainPages/login/login')
    expect(getStored('currentPage')!.route).toBe('pages/mainPages/index/index')
  })

  test('an offline user is told to check the network', async () => {
    reply = () => Promise.reject(new TypeError('offline'))
    expect(await askServer('&do=X')).toBeUndefined()
    expect(dialogState.toast.value?.text).toBe('网络不给力，请检查后重试')
  })
})

test('a late refusal of a background request is shown, but turns no other page', async () => {
  let answerIt!: (response: Response) => void
  reply = () => new Promise(resolve => (answerIt = resolve))
  const fail = vi.fn()
  pushPage('pages/subPages/city/city')
  // `lost` marks a write request, whose refusal is reported even after its page was left.
  // `handleResponse` then bypasses `refusalRules`, so the link `referer` isn't followed, yet
  // `fail` still runs after OK.
  const asked = askServer('&do=X', {}, { fail, lost: () => {} })
  pushPage('pages/subPages/search/search')
  // `answerIt` is already assigned here, because without `once` nothing is awaited before the
  // request goes out.
  answerIt(json({ errno: 1, message: '已关闭', data: { url: 'referer' } }))
  await asked
  dialogState.modals[0]!.answer(true)
  await pause()
  expect([topPage()!.route, fail.mock.calls.length]).toEqual(['pages/subPages/search/search', 1])
})

test('a page that polls is told when the user has stopped a wait, so that it polls on', async () => {
  reply = () => new Promise(() => {})
  const finish = startAction(topPage())
  const onOutage = vi.fn()
  // `ask` fetches the outage handler as soon as it is called, so the call must happen inside
  // `withOwnErrorDisplay`. Stopping the wait yields no response, and without `lost` that is
  // reported to this handler.
  const asked = withOwnErrorDisplay(() => askServer('&do=X'), onOutage)
  stopWaiting()
  expect(await asked).toBeUndefined()
  expect(onOutage).toHaveBeenCalledOnce()
  finish()
})

describe('write requests', () => {
  // Waits for the request before it reads the dialogs, since the message opens only once the
  // response has been judged.
  const errors = async (run: () => Promise<unknown>) => {
    const found = await run()
    return [found, dialogState.modals.map(({ content }) => content)]
  }
  // The outer `beforeEach` leaves the toast alone, and the test of background requests expects
  // none at its end.
  beforeEach(() => (dialogState.toast.value = undefined))

  test.each([
    ['a server error', new Response('{"errno":0,"data":{"orderid":1}}', { status: 502 })],
    ['half a response', new Response('{"errno":0,"data":{"ord')],
    ['an empty body', new Response('')],
    ['a body without errno', new Response('{}')],
    ['a success without the required data', new Response('{"errno":0,"data":null}')]
  ])('after %s, the user is warned that the write may have succeeded', async (_, response) => {
    // A `Response` body can be read only once. Sharing the object works because each case sends a
    // single request.
    reply = () => response
    const refresh = vi.fn()
    // The 502 fails on its status despite a complete body, and `data: null` passes as valid but
    // then fails `needsData`. All five cases end in `lost`, which calls `refresh` without waiting
    // for the user to close the warning.
    expect(await errors(() => askServer('&do=X', {}, { needsData: true, lost: mayBeDone('订单', refresh) }))).toEqual([
      undefined,
      ['没有收到回复，订单可能已经成功。请先查看，以免重复操作。']
    ])
    expect(refresh).toHaveBeenCalledOnce()
  })

  describe('that happen only once', () => {
    const deed = ['转赠', 2, 10] as const
    // Changing one element, 2 to 3, makes it a different deed, which the doubt about the first
    // doesn't touch.
    const give = (response: () => Response | Promise<Response>, once: typeof deed | ['转赠', 3, 10] = deed) => {
      reply = response
      return askServer('&do=X', {}, { once })
    }
    const lose = () => Promise.reject<Response>(new TypeError('connection lost'))
    const question = '上一次转赠没有收到回复，可能已经成功。查看过记录，确定再转赠一次吗？'
    beforeEach(() => setStored('doubts', undefined))

    test('after a lost response, the user is asked before the same deed is sent again', async () => {
      await give(lose)
      // Closes the warning that `once` brings by default through `mayBeDone`, so that the next
      // dialog in the list is the question.
      dialogState.modals[0]!.answer(true)
      // Would never resolve if the user were asked, because nobody answers a dialog here. That it
      // finishes proves that the doubt covers only the exact deed.
      await give(() => json({ errno: 0 }), ['转赠', 3, 10])
      sent.length = 0
      // Not awaited, because the promise waits for the answer to the question. On `false`,
      // `startDeed` yields nothing and `ask` returns before sending, so `sent` stays empty.
      const again = give(() => json({ errno: 0 }))
      expect(dialogState.modals[0]!.content).toBe(question)
      dialogState.modals[0]!.answer(false)
      expect([await again, sent]).toEqual([undefined, []])
    })

    test('a deed is in doubt already while it is being sent, in case the phone ends the app', async () => {
      await give(() => {
        // If this check failed, its error would reject the stubbed `fetch` and count as a lost
        // response. The doubt would then remain, and the last check of the test would fail.
        expect(Object.keys(getStored('doubts')!)).toHaveLength(1)
        return json({ errno: 0 })
      })
      expect(getStored('doubts')).toEqual({})
    })

    test.each([
      ['a refusal', () => json({ errno: 1, message: '余额不足' })],
      ['an ended session', () => json({ errno: 2 })],
      ['an ended session in a successful response', () => json({ errno: 0, relogin: 1 })]
    ])('%s ends the doubt only if there was none before', async (_, refuse) => {
      await give(refuse)
      expect(getStored('doubts')).toEqual({})
      // The second round starts with a doubt from a lost response. A refusal settles only the
      // attempt it answers and says nothing about the earlier one, which may have succeeded, so
      // one doubt must remain.
      await give(lose)
      for (const modal of [...dialogState.modals]) modal.answer(true)
      const again = give(refuse)
      dialogState.modals[0]!.answer(true)
      await again
      expect(Object.keys(getStored('doubts')!)).toHaveLength(1)
    })
  })

  test('a write request sent while offline counts as not done', async () => {
    reply = () => Promise.reject(new TypeError('offline'))
    // `ask` reads `navigator.onLine` before sending. If it is false, the write can't have arrived,
    // so the usual network message replaces `lost`.
    const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
    const lost = vi.fn()
    await askServer('&do=X', {}, { lost })
    online.mockRestore()
    expect(lost).not.toHaveBeenCalled()
    expect(dialogState.toast.value?.text).toBe('网络不给力，请检查后重试')
  })

  test('background requests show no message after an outage or a refusal', async () => {
    for (const response of ['broken', '{"errno":1,"message":"没有权限"}']) {
      reply = () => new Response(response)
      expect(await errors(() => askServer('&do=X', {}, { quiet: true }))).toEqual([undefined, []])
    }
    expect(dialogState.toast.value).toBeUndefined()
  })
})

describe('the session', () => {
  test('personal records are deleted when the session ends', async () => {
    setStored('norvak_user_token', 'mine')
    setStored('userinfo', { mid: '7' })
    setStored('orderInfos', {})
    // `handleResponse` removes only the token itself. The personal records must disappear as a
    // consequence of that.
    await ask('&do=X', { errno: 2 })
    expect([getStored('userinfo'), getStored('orderInfos')]).toEqual([undefined, undefined])
  })

  // Without `mid` the session has a token but no member record, which is the case of the unknown
  // member.
  const logInAs = (mid?: number) => openSession(`token of ${mid}`, mid ? { mid: String(mid) } : undefined)

  test.each([
    ['the same member gets pages and drafts back unchanged', 7, 0, 'typed'],
    ['another member gets rebuilt pages and no drafts', 8, 1, null],
    ['an unknown member counts as another member', undefined, 1, null]
  ])('%s', (_, mid, rebuilt, draft) => {
    logOut()
    logInAs(7)
    const before = topPage()!.edition
    storeDraft('post', 'typed')
    // Removes the token without `logOut`, as an expired session does. `edition` then shows whether
    // the next login rebuilt the page: by 0 for the same member, by 1 otherwise.
    setStored('norvak_user_token', undefined)
    logInAs(mid)
    expect([topPage()!.edition - before, readDraft('post')]).toEqual([rebuilt, draft])
    // Drafts of member 7 are hidden from others, not deleted, so they reappear here.
    logInAs(7)
    expect(readDraft('post')).toBe('typed')
  })

  test('a login keeps what the guest typed, but not what another member typed', () => {
    logInAs(7)
    storeDraft('resume', 'of 7')
    logOut()
    expect(readDraft('resume')).toBeNull()
    storeDraft('post', 'of a guest')
    logInAs(8)
    expect([readDraft('resume'), readDraft('post')]).toEqual([null, 'of a guest'])
  })

  test('an account that is merged into another keeps its drafts', () => {
    logInAs(7)
    storeDraft('post', 'typed')
    // Comes before the new member number. Otherwise the change from 7 to 9 would look like another
    // member's login, which hides drafts.
    switchToMergedAccount('merged')
    setMember('9')
    expect(readDraft('post')).toBe('typed')
  })

  test('a save answered after another member has logged in reports nothing', async () => {
    logInAs(7)
    let answer!: (response: Response) => void
    reply = () => new Promise(resolve => (answer = resolve))
    const lost = vi.fn()
    const saved = askServer('&do=X', {}, { lost })
    // Raises the count that `ask` compares after the response. The result is dropped before any
    // callback, even though the save succeeded, so the new member learns nothing of it.
    logInAs(8)
    answer(json({ errno: 0, message: '', data: {} }))
    expect(await saved).toBeUndefined()
    expect(lost).not.toHaveBeenCalled()
  })

  test.each([
    ['also leaves a page that demanded the login on opening', false, 0],
    ['stays on a page that demanded the login after a tap', true, 1]
  ])('a guest who closes the login page %s', async (_, touched, left) => {
    logOut()
    site.loginstate = false
    const depth = getPages().length
    pushPage('pages/subPages/orderList/orderList')
    pageReady(topPage()!)
    // `touched` tells a tap from a demand on opening. An untouched page would only demand the
    // login again, so going back leaves it too, and the depth returns to its start.
    topPage()!.touched = touched
    await ask('&do=X', { errno: 5 })
    expect(topPage()!.route).toBe('pages/mainPages/login/login')
    backPage()
    expect(getPages().length - depth).toBe(left)
  })

  test('a guest who closes the login page returns to the page where the menu was tapped', async () => {
    setStored('norvak_user_token', undefined)
    site.loginstate = false
    pushPage('pages/subPages/search/search?keyword=a')
    const depth = getPages().length
    topPage()!.touched = true
    // The menu replaces the search page, so the stack keeps its depth. Going back must therefore
    // restore the search page with its query, not just remove the login page.
    replacePage('pages/subPages/orderList/orderList')
    pageReady(topPage()!)
    await ask('&do=X', { errno: 5 })
    backPage()
    expect(getPages().length).toBe(depth)
    expect(topPage()!.url).toBe('pages/subPages/search/search?keyword=a')
  })

  test('the area of a shared link is used only if the user has no area yet', () => {
    setStored('agencyData', undefined)
    readLaunchLink({ aid: '3' })
    readLaunchLink({ aid: '4' })
    expect([getStored('agencyData')?.aid, site.aid]).toEqual(['3', '3'])
  })
})

describe('sharing', () => {
  test('a page whose share card hasn’t loaded is shared with its own link', () => {
    pushPage('pages/subPages/goods/index?id=204&type=2&aid=1&head_id=9')
    setStored('userinfo', { mid: '7' })
    setStored('agencyData', { aid: '3' })
    // The link keeps `id` and `type`, but the old `head_id` 9 gives way to the sharer's 7, and
    // `aid` 1 to the current area 3.
    expect(shareCard(topPage()!, 'chat').path).toBe('pages/subPages/goods/index?id=204&type=2&head_id=7&aid=3')
  })
})

describe('refusals', () => {
  // `more` is spread last, so a `data` in it replaces the empty object entirely.
  const refusal = (message: string, more: object = {}) => ({ errno: 1, message, data: {}, ...more })

  test.each([{ message: '' }, { message: null }, {}])(
    'a refusal without a message (%j) tells the user that the action failed',
    async words => {
      // `||=` in `handleResponse` fills in the standard text for an empty, null or absent message
      // alike.
      await ask('&do=X', { errno: 1, ...words })
      expect(dialogState.modals[0]!.content).toBe('操作没有成功，请稍后再试')
    }
  )

  // Name, path, refusal, the page that OK opens, and the number of calls of `fail`.
  test.each([
    ['a members’ offer', '&do=X', refusal('该商品会员特供，请先成为会员'), 'pages/mainPages/memberCard/getMembership/getMembership', 0],
    [
      'a closed feature',
      '&do=X',
      refusal('功能已关闭，无法进行此操作', { data: { url: 'pages/mainPages/store/list' } }),
      'pages/mainPages/store/list',
      0
    ],
    [
      'a missing address',
      '&do=X',
      refusal('请先设置配送地址', { data: { url: 'pages/subPages/receivingAddress/receivingAddress?a=1' } }),
      'pages/subPages/receivingAddress/receivingAddress',
      0
    ],
    [
      'an incomplete dating profile',
      '&p=dating&do=X',
      refusal('请完善资料', { data: { is_perfect: '1' } }),
      'pages/subPages2/blindDate/form/userInfo',
      0
    ],
    ['a dating profile for paying members', '&p=dating&do=seeMemberInfo', refusal('请开通'), 'pages/subPages2/blindDate/member/open', 0],
    ['any other with a link', '&do=X', refusal('已结束', { url: 'pages/mainPages/headline/index' }), 'pages/mainPages/headline/index', 1]
  ])('%s: the user sees the message, and OK opens the right page', async (_, path, answer, route, fails) => {
    const { fail } = await ask(path, answer)
    expect(dialogState.modals[0]!.content).toBe(answer.message)
    dialogState.modals[0]!.answer(true)
    await pause()
    // `route` has no query, so the address page matches although its link ends in `?a=1`.
    expect(topPage()!.route).toBe(route)
    expect(fail).toHaveBeenCalledTimes(fails)
  })

  test('a comment that needs a dating profile stays open below the profile form', async () => {
    pushPage('pages/subPages2/blindDate/dynamics/detail?id=1')
    const moment = topPage()!
    // Marks the page as used, so the form must open above it. The check below compares the page
    // object itself, since a reopened copy would have lost the typed comment.
    moment.touched = true
    await ask('&p=dating&do=addComment', refusal('请完善资料', { data: { is_perfect: '1' } }))
    dialogState.modals[0]!.answer(true)
    await pause()
    expect(topPage()!.route).toBe('pages/subPages2/blindDate/form/userInfo')
    expect(getPages().at(-2)).toBe(moment)
  })

  test('a refusal for a missing phone opens the binding page only if the platform has switched that on', async () => {
    await ask('&do=X', refusal('请先绑定手机号'))
    expect(dialogState.modals[0]!.title).toBe('友情提示')
    dialogState.modals[0]!.answer(true)
    setStored('TextSubstitution', { flag074: '1' })
    await ask('&do=X', refusal('请先绑定手机号'))
    dialogState.modals[0]!.answer(true)
    await pause()
    expect(topPage()!.route).toBe('pages/subPages2/cleanCustom/bindingPhone')
  })

  test.each([
    ['a refusal with apptip gives `fail` the response body', refusal('提示', { data: { apptip: 1 } }), '提示', undefined],
    ['an offer to merge accounts gives `fail` the response', refusal('合并', { mergeflag: 1 }), undefined, '合并']
  ])('%s, without a message to the user', async (_, answer, own, nested) => {
    const { fail } = await ask('&do=X', answer)
    // With `apptip` the text is in `message`, because `fail` gets the body. With `mergeflag` it
    // gets the whole response, so the text is one level deeper, in `data.message`.
    const got = fail.mock.calls[0]![0]
    expect([got.message, got.data.message]).toEqual([own, nested])
    expect(dialogState.modals).toHaveLength(0)
  })

  test('distribution refusals open their link without a message, `applyCondition` shows nothing, and all others show the message', async () => {
    await ask('&p=distribution&do=index', refusal('未开通', { data: { url: 'pages/subPages/dealer/apply/apply' } }))
    expect(topPage()!.route).toBe('pages/subPages/dealer/apply/apply')
    await ask('&p=distribution&do=applyCondition', refusal('条件不足'))
    expect(dialogState.modals).toHaveLength(0)
    // The same action as in the first request, but without a link, so there is nothing to open and
    // the message appears.
    await ask('&p=distribution&do=index', refusal('系统繁忙'))
    expect(dialogState.modals[0]!.content).toBe('系统繁忙')
  })

  test('a missing profile opens the profile form', async () => {
    await ask('&do=X', refusal('请完善头像', { data: { avatartips: 1 } }))
    dialogState.modals[0]!.answer(true)
    await pause()
    expect(state.asksForProfile).toBe(true)
  })
})

test('links get the area, keep their query, and replace the current page if they lead to a tab', () => {
  setStored('agencyData', { aid: '7' })
  pushPage('pages/mainPages/store/list')
  const depth = getPages().length
  navigationTo({ url: 'pages/subPages/search/search?key=%E4%B8%AD&next=a=b' })
  // Values stay encoded as they came, and only the first `=` separates name from value, so `next`
  // is `a=b`.
  expect(topPage()!.query).toEqual({ key: '%E4%B8%AD', next: 'a=b', aid: '7' })
  // Replaces the search page, so the depth stays at one above the start. With `?show=1` the same
  // route is opened as an ordinary page on top.
  navigationTo({ url: 'pages/mainPages/userCenter/userCenter' })
  expect(getPages()).toHaveLength(depth + 1)
  navigationTo({ url: 'pages/mainPages/userCenter/userCenter?show=1' })
  expect(getPages()).toHaveLength(depth + 2)
  navigationTo({ url: 'pagesA/hotelhomepage/hotellist/hotellist' })
  expect(topPage()!.route).toBe('pagesA/hotelhomepage/hotellist/hotellist')
  navigationTo({ url: 'https://example.com/?appid=1&aid=2' })
  // An outside address travels encoded in `urlsrc` and keeps its own `aid` of 2; the area 7 isn't
  // put into it.
  expect(decodeURIComponent(topPage()!.query.urlsrc!)).toBe('https://example.com/?appid=1&aid=2')
  navigationTo({ url: 'pages/nowhere' })
  expect(dialogState.toast.value?.text).toBe('页面不存在')
  // The text contains `tel:`, `http` and `aid`, which must count as plain words: the search page
  // still opens and still gets the area. Unlike `navigationTo`, `openPage` encodes the values
  // itself.
  openPage('pages/subPages/search/search', { keyword: 'tel:110 http aid' })
  expect(topPage()!.query).toEqual({ keyword: 'tel:110%20http%20aid', aid: '7' })
})
