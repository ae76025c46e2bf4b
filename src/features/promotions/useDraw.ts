import { computed, ref, shallowRef, watch, type ShallowRef } from 'vue'
import { bindPhoneIfMissing } from '@/app/phoneRelay'
import { ask } from '@/app/request'
import { listOf, type Id } from '@/app/wire'
import { useBusy } from '@/composables/useBusy'
import { useRequiredFollow } from '@/composables/useRequiredFollow'
import { usePage } from '@/composables/usePage'
import { createSound } from '@/platform/audio'
import { showModal, showToast } from '@/platform/dialogs'
import { drawRequest, openPrizes, type DrawGameHome, type DrawPrize } from './draws'

interface DrawOptions {
  id: Id
  home: Readonly<ShallowRef<DrawGameHome | undefined>>
  reload: () => unknown
  /** Animates the board to the prize at this index. Resolves to `false` if the animation was cut short. */
  turnTo: (index: number) => Promise<boolean> | undefined
}

/** Runs a draw: follow check, request, animation, result. Only one draw runs at a time. */
export function useDraw({ id, home, reload, turnTo }: DrawOptions) {
  const { page, after, onHide, onUnload } = usePage()
  const { gate, allowed } = useRequiredFollow()
  const game = computed(() => home.value?.info ?? {})
  const isDrawing = ref(false)
  const isStarting = ref(false)
  const won = shallowRef<DrawPrize>()
  const showsResult = ref(false)

  /** Plays from the server's answer to the end of the animation. Stops when the page is hidden. */
  let sound: ReturnType<typeof createSound> | undefined
  watch(
    () => game.value.use_music,
    url => {
      sound?.release()
      sound = url ? createSound(url) : undefined
    }
  )
  onHide(() => sound?.stop())
  onUnload(() => sound?.release())

  /** The draw may have counted although its result is unknown: reload, and point the user to the prizes. */
  async function handleLostAnswer() {
    reload()
    const { confirm } = await showModal({
      title: '友情提示',
      content: '没有收到抽奖结果，这次抽奖可能已经算数。请先查看奖品，以免重复抽奖。',
      confirmText: '查看奖品',
      cancelText: '留在此页'
    })
    if (confirm) openPrizes()
  }

  /** Asks the server for the result. Resolves with the won prize and its index on the board. */
  async function requestPrize(code?: number) {
    const { fields, query } = drawRequest(game.value, id, code)
    const answer = await ask('&p=draw&do=draw', fields, {
      query,
      needsData: true,
      fail: response => void bindPhoneIfMissing(response),
      lost: () => void handleLostAnswer()
    })
    if (!answer) return
    const prizes = listOf(home.value?.prize)
    const index = prizes.findIndex(({ serial_number }) => String(serial_number) === String(answer.data.serial_number))
    if (index < 0) return void handleLostAnswer()
    return { prize: prizes[index]!, index }
  }

  /** Resolves when the result is shown. `onDecided` runs as soon as the server has accepted the draw. */
  const { busy, run: draw } = useBusy(async (code?: number, onDecided?: () => void) => {
    showsResult.value = false
    if (!listOf(home.value?.prize).length) return showToast('活动还没有奖品')
    if (!(await allowed('10', { id }))) return
    isDrawing.value = isStarting.value = true
    after(1000, () => (isStarting.value = false))
    try {
      const result = await requestPrize(code)
      if (!result) return
      onDecided?.()
      if (page.shown) sound?.play()
      if (!(await turnTo(result.index))) return
      won.value = result.prize
      showsResult.value = true
      reload()
    } finally {
      sound?.stop()
      isDrawing.value = false
    }
  })

  return { gate, busy, isDrawing, isStarting, won, showsResult, draw }
}
