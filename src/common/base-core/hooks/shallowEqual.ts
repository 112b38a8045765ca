type Comparison = (a: any, b: any) => boolean

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

/**
 * Compares two records member by member. The members named first are compared by their own members, so
 * that a style written anew on every drawing counts as the same; with a second list only its members count.
 */
export function shallowEqualCreator(
  byContent: readonly string[] = [],
  counted?: readonly string[],
): Comparison {
  return (a, b) => {
    if (Object.is(a, b)) return true
    if (!isRecord(a) || !isRecord(b)) return false
    const keys = counted ?? Object.keys(a)
    if (!counted && keys.length !== Object.keys(b).length) return false
    return keys.every(
      (key) =>
        (counted || Object.hasOwn(b, key)) &&
        (byContent.includes(key) ? shallowEqual(a[key], b[key]) : Object.is(a[key], b[key])),
    )
  }
}

/** Both records have the same keys with identical values. */
export const shallowEqual = shallowEqualCreator()
