import type { Browser } from 'playwright-core'
import type { Backend } from '../../backend/server'

/** What every `*.bench.ts` gets in its `measure`: the built app on a phone server of its own. */
export interface BenchTools {
  browser: Browser
  url: string
  backend: Backend
}

/** One line of the bench's table. */
export interface BenchRow {
  name: string
  value: number
  unit: string
  /** What the value must not go over; without one it is there to be compared. */
  limit?: number
}

export function median(values: number[]): number {
  const sorted = values.toSorted((one, other) => one - other)
  return sorted[Math.floor(sorted.length / 2)]
}
