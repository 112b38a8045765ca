const counts = new Map<string, number>()

/** How often it has been called with the key since the bundle started, this call included. */
export function myInstanceCounter(key: string): number {
  const count = (counts.get(key) ?? 0) + 1
  counts.set(key, count)
  return count
}
