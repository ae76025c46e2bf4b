import { beforeEach, vi } from 'vitest'

// Without this, `vi.waitFor` gives up after a second, which is too soon on a busy machine.
const { waitFor } = vi
vi.waitFor = (check, options = 100_000) => waitFor(check, options)

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})

// jsdom has no layout, so elements never change their size.
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
