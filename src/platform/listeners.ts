declare global {
  interface Event {
    /** Set by Vue: when the first listener received the event. Vue skips listeners that were added later. */
    _vts?: number
  }
}

const SET_BACK = 1000

/** Without this, Vue would ignore events after the phone's clock is set back, because all listeners would seem newer than the event. */
export function keepListenersAfterClockChange() {
  const firstHeard = new WeakMap<Event, number>()
  let opened = Date.now() - performance.now()
  Object.defineProperty(Event.prototype, '_vts', {
    get(this: Event) {
      return firstHeard.get(this)
    },
    set(this: Event, now: number) {
      const steady = opened + performance.now()
      const isBack = steady - now > SET_BACK
      if (!isBack) opened = now - performance.now()
      firstHeard.set(this, isBack ? steady : now)
    }
  })
}
