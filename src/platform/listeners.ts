declare global {
  interface Event {
    /** Vue's own mark: when its first listener heard the event. Listeners that are younger are left out. */
    _vts?: number
  }
}

const SET_BACK = 1000

/** Keeps listeners awake when the phone's clock is set back: until it had caught up, all of them would seem younger than the event. */
export function keepListening() {
  const heard = new WeakMap<Event, number>()
  let opened = Date.now() - performance.now()
  Object.defineProperty(Event.prototype, '_vts', {
    get(this: Event) {
      return heard.get(this)
    },
    set(this: Event, now: number) {
      const steady = opened + performance.now()
      const isBack = steady - now > SET_BACK
      if (!isBack) opened = now - performance.now()
      heard.set(this, isBack ? steady : now)
    }
  })
}
