import { defineConfig } from 'vitest/config'
import { aliases } from './scripts/aliases.mjs'
import { commitRecord } from './scripts/commitRecord.mjs'

// The restaurants' own time, wherever the tests run.
process.env.TZ = 'Asia/Shanghai'

const resolve = {
  alias: {
    ...aliases,
    'react-native': 'react-native-web',
  },
}

// A test that needs half a second alone needs many on a machine that is busy.
const testTimeout = 30_000

// A newer Node has a storage of its own, which hides the test page's; an older one refuses the option.
const ownStorage = '--experimental-webstorage'
const execArgv = process.allowedNodeEnvironmentFlags.has(ownStorage) ? ['--no-experimental-webstorage'] : []

export default defineConfig({
  test: {
    projects: [
      {
        resolve,
        plugins: [commitRecord()],
        test: {
          name: 'functions',
          testTimeout,
          execArgv,
          include: ['src/**/*.test.ts', 'host/**/*.test.ts', 'backend/**/*.test.ts'],
          environment: 'node',
          setupFiles: ['src/platform/testing/setup.ts'],
        },
      },
      {
        resolve,
        plugins: [commitRecord()],
        test: {
          name: 'screens',
          testTimeout,
          execArgv,
          include: ['src/**/*.test.tsx', 'host/**/*.test.tsx'],
          environment: 'happy-dom',
          setupFiles: ['src/platform/testing/setup.ts'],
          server: { deps: { inline: [/react-native-web/] } },
        },
      },
    ],
  },
})
