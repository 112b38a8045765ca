import { rpx } from './metrics'

/** Design sizes in screen units, for code that gets its tools as one record. */
export const Transform = { size: rpx }

/** What everybody in the bundle may keep for everybody; empty at first. */
export const runtimeMap = new Map<string, unknown>()

/** The keys whose values differ between the two records. */
export function diffProperties(one: Record<string, unknown>, other: Record<string, unknown>): string[] {
  return [...new Set([...Object.keys(one), ...Object.keys(other)])].filter((key) => one[key] !== other[key])
}
