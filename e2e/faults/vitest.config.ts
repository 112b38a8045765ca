import { availableParallelism } from 'node:os'
import { defineConfig } from 'vitest/config'
import journeys from '../vitest.config.ts'
import { faults } from './table.ts'

declare module 'vitest' {
  interface ProvidedContext {
    /** The one fault that this process lets every request meet. */
    faultForAll?: string
  }
}

/** `npm run faults`: the whole table, with a process for each fault. */
export default defineConfig({
  test: {
    maxWorkers: Math.max(1, availableParallelism() - 1),
    projects: Object.keys(faults).map((name) => ({
      ...journeys,
      test: {
        ...journeys.test,
        name,
        include: ['e2e/faults.journey.ts', 'e2e/faults/roads/*.ts'],
        maxWorkers: undefined,
        provide: { faultForAll: name },
      },
    })),
  },
})
