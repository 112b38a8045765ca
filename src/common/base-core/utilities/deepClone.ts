/** A copy that shares nothing with the value. An instance of a class becomes a plain record. */
export function deepClone<Value>(value: Value): Value
export function deepClone(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value
  if (value instanceof Date) return new Date(value)
  if (Array.isArray(value)) return value.map((element) => deepClone(element))
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, deepClone(member)]))
}
