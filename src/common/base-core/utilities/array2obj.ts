/** A record made of a list: by default a set, with each item as a key whose value is true. */
export function array2obj<Item, Value = true>(
  list: readonly Item[] | null | undefined,
  keyFor: (item: Item, index: number) => string = String,
  valueFor: (item: Item, index: number) => Value = () => true as Value,
  merge: (before: Value | undefined, value: Value) => Value = (_before, value) => value,
): Record<string, Value> {
  const record: Record<string, Value> = {}
  for (const [index, item] of (list ?? []).entries()) {
    const key = keyFor(item, index)
    record[key] = merge(record[key], valueFor(item, index))
  }
  return record
}
