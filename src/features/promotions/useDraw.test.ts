/*
 * Runs `useDraw` inside a mounted component, with the request and audio modules mocked. `table`
 * supplies a home record, a page object and a `turnTo` whose promise stays open, so each test
 * decides when the board stops. The server's replies come from the variables `follow` and `drawn`,
 * which a test sets before it draws and `beforeEach` resets. The checks count draw requests,
 * sounds, reloads and dialogs, because a repeated draw could count twice.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { ask } from '@/app/request'
import { createSound } from '@/platform/audio'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import type { DrawGameHome } from './draws'
import { useDraw } from './useDraw'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
const sound = { play: vi.fn(), stop: vi.fn(), release: vi.fn() }
// This factory runs before `sound` is assigned, since `vi.mock` is hoisted above the imports. It
// works because `sound` is read later, when `createSound` is called.
vi.mock('@/platform/audio', () => ({ createSound: vi.fn(() => sound) }))

let follow: { status: number }
/** The server's answer to the draw. `undefined`: the answer gets lost. */
let drawn: object | undefined
/**
 * The follow check goes through the same mock, so calls are filtered by action before counting.
 */
const draws = () => vi.mocked(ask).mock.calls.filter(([action]) => (action as string) === '&p=draw&do=draw').length
vi.mocked(ask).mockImplementation((async (action: string, _: object, options: { lost?: () => void }) => {
  if (action === '&do=follow') return { errno: 0, data: follow }
  if (!drawn) options.lost?.()
  return drawn && { errno: 0, data: drawn }
}) as never)

function table() {
  // Starts empty and is filled after mounting: the watcher on `use_music` in `useDraw` is not
  // immediate, so it creates a sound when the value changes after setup.
  const home = shallowRef<DrawGameHome>()
  const page = { shown: true, events: mitt(), query: {} }
  // Holds the resolver of each running animation, oldest first. `stop` takes one off and throws if
  // no animation has started.
  const stops: ((stands: boolean) => void)[] = []
  const turnTo = vi.fn<(index: number) => Promise<boolean>>(() => new Promise<boolean>(resolve => stops.push(resolve)))
  const reload = vi.fn()
  let play!: ReturnType<typeof useDraw>
  mount(
    { setup: () => ((play = useDraw({ id: '5', home, reload, turnTo })), () => null) },
    { global: { provide: { [pageKey as symbol]: page } } }
  )
  home.value = {
    info: { type: '1', use_music: 'roll.wav' },
    prize: [
      { id: 'a', title: '5 积分', serial_number: '1', draw_goods_id: '1' },
      { id: 'b', title: '红包', serial_number: '2', draw_goods_id: '2' }
    ]
  }
  return { play, page, reload, turnTo, stop: (stands = true) => stops.shift()!(stands) }
}

beforeEach(() => {
  follow = { status: 0 }
  drawn = { serial_number: 2 }
  vi.clearAllMocks()
  dialogState.modals.length = 0
})

test('the board stops on the won prize, and taps during the animation start no second draw', async () => {
  const { play, turnTo, reload, stop } = table()
  await flushPromises()
  expect(createSound).toHaveBeenCalledWith('roll.wav')
  void play.draw()
  void play.draw()
  await flushPromises()
  void play.draw()
  await flushPromises()
  // The server's number 2 matches the `serial_number` '2' of the second prize, because both are
  // compared as strings, so the board turns to index 1.
  expect([draws(), turnTo.mock.calls, play.showsResult.value]).toEqual([1, [[1]], false])
  expect(sound.play).toHaveBeenCalledOnce()
  stop()
  await flushPromises()
  expect([play.won.value?.title, play.showsResult.value, play.busy.value]).toEqual(['红包', true, false])
  expect(reload).toHaveBeenCalledOnce()
})

// Without an answer, the mock calls `lost`. In the other two cases `findIndex` yields -1, which
// leads to the same dialog.
test.each([
  ['gets lost', undefined],
  ['contains no position', {}],
  ['contains an unknown position', { serial_number: 9 }]
])('a draw whose answer %s is not repeated, and the user is sent to the prizes', async (_, answer) => {
  drawn = answer
  const { play, turnTo, reload } = table()
  void play.draw()
  await flushPromises()
  // `busy` is already false while the dialog is open, because `useDraw` doesn't wait for the
  // user's reply.
  expect([draws(), turnTo.mock.calls.length, play.busy.value]).toEqual([1, 0, false])
  expect(reload).toHaveBeenCalledOnce()
  expect(dialogState.modals[0]?.confirmText).toBe('查看奖品')
})

test('no draw without the required follow, and no sound on a hidden page', async () => {
  const { play, page, stop } = table()
  await flushPromises()
  follow = { status: 2 }
  await play.draw()
  expect([draws(), play.gate.show]).toEqual([0, true])
  follow = { status: 0 }
  // The two queued replies are used in the order of the requests: first the follow check, then the
  // draw. The second hides the page while the draw is under way, so `page.shown` is false when the
  // sound would start.
  vi.mocked(ask).mockImplementationOnce((async () => ({ errno: 0, data: follow })) as never)
  vi.mocked(ask).mockImplementationOnce((async () => {
    page.shown = false
    return { errno: 0, data: drawn }
  }) as never)
  void play.draw()
  await flushPromises()
  expect([draws(), sound.play.mock.calls.length]).toEqual([1, 0])
  // An animation that was cut short shows no result, but `busy` must still be released.
  stop(false)
  await flushPromises()
  expect([play.showsResult.value, play.busy.value]).toEqual([false, false])
})
