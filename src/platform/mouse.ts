import { withoutErrorNotice } from './code'

const SWIPE_DISTANCE = 10

/** Makes sliders and pickers, which only support touch, work with a mouse. */
export function supportMouse() {
  if ('ontouchstart' in window) return
  void withoutErrorNotice(import('@vant/touch-emulator')).catch(() => {})
  // Swiping with a mouse must neither drag pictures and links nor end in a click.
  addEventListener('dragstart', event => event.preventDefault())
  let from = { x: 0, y: 0 }
  addEventListener('mousedown', ({ clientX: x, clientY: y }) => (from = { x, y }), { capture: true })
  addEventListener(
    'click',
    event => {
      // `detail` is 0 for clicks by keyboard, which have no position.
      if (event.detail && Math.hypot(event.clientX - from.x, event.clientY - from.y) > SWIPE_DISTANCE) {
        event.preventDefault()
        event.stopPropagation()
      }
    },
    { capture: true }
  )
}
