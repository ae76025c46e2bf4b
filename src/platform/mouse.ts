import { withoutNotice } from './code'

const MOVED = 10

/** Lets a mouse do what a finger does: sliders and wheels listen to fingers alone. */
export function serveMouse() {
  if ('ontouchstart' in window) return
  void withoutNotice(import('@vant/touch-emulator')).catch(() => {})
  // A browser would drag pictures and links away, and take the end of a swipe for a click.
  addEventListener('dragstart', event => event.preventDefault())
  let from = { x: 0, y: 0 }
  addEventListener('mousedown', ({ clientX: x, clientY: y }) => (from = { x, y }), { capture: true })
  addEventListener(
    'click',
    event => {
      // Keys click without a place.
      if (event.detail && Math.hypot(event.clientX - from.x, event.clientY - from.y) > MOVED) {
        event.preventDefault()
        event.stopPropagation()
      }
    },
    { capture: true }
  )
}
