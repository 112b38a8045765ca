/** What a path such as "order.store.name" leads to; undefined when a step meets nothing. */
export function valueAt(record: any, path: string): any {
  return path.split('.').reduce((value, step) => value?.[step], record)
}
