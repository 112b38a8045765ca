import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { aliases } from '../scripts/aliases.mjs'
import { heldByBrowser } from './standstill.ts'

// The restaurants' own time, wherever the tests run.
process.env.TZ = 'Asia/Shanghai'

/** Journeys through the built app in a real browser; each file has a phone and a backend of its own. */
export default defineConfig({
  root: fileURLToPath(new URL('..', import.meta.url)),
  resolve: { alias: aliases },
  test: {
    include: ['e2e/**/*.journey.ts'],
    environment: 'node',
    globalSetup: ['e2e/sharedBrowser.ts'],
    testTimeout: 150_000,
    hookTimeout: 30_000,
    retry: { count: 1, condition: heldByBrowser },
    expect: { poll: { timeout: 20_000 } },
    maxWorkers: 4,
  },
})
