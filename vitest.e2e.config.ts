import { availableParallelism } from 'node:os'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    include: ['e2e/**/*.test.ts'],
    globalSetup: 'e2e/build.ts',
    // Each file drives a browser of its own; more than four only wait for each other.
    maxWorkers: Math.max(1, Math.min(4, Math.floor(availableParallelism() / 2))),
    // Every file has a phone and a city of its own, so that they can share all modules.
    isolate: false,
    testTimeout: 120_000,
    hookTimeout: 60_000
  }
})
