import { beforeEach } from 'vitest'

beforeEach(() => localStorage.clear())

// The simulated browser lays nothing out.
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
