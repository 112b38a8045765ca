import { oru } from '@/common/base-core/oru'

type Values = Record<string, any>

/** Texts come from content files: a name such as "constructor" must not find what every record inherits. */
const own = (record: Values | null | undefined, name: string) =>
  record && Object.hasOwn(record, name) ? record[name] : undefined

/** Fills "{name}"; a name that nobody knows stays as it is written. */
export function replaceTemple(
  text: any,
  values?: Values | null,
  handlers?: Record<string, (name: string) => unknown>,
) {
  if (typeof text !== 'string') return text
  return text.replace(/\{([^{}]+)\}/g, (placeholder, name) => {
    const handler = own(handlers, name)
    return String(handler ? handler(name) : (own(values, name) ?? placeholder))
  })
}

/** What each path, such as "a.b[0].c", leads to. A falsy value on the way ends the walk. */
export function getProperty(record: unknown, ...paths: string[]): any[] {
  return paths.map((path) =>
    path
      .split(/[.[\]]+/)
      .filter(Boolean)
      .reduce<any>((value, step) => (value ? value[step] : value), record),
  )
}

/** A member that content files give as a record or as its JSON text. `name` is what the toast calls it. */
export function getExtandValue(
  record: Values | null | undefined,
  key: string,
  name: string,
  fallback: any = null,
): any {
  const value = record?.[key]
  if (typeof value !== 'string') return typeof value === 'object' ? (value ?? fallback) : fallback
  if (!value) return fallback
  try {
    return JSON.parse(value)
  } catch (error) {
    console.log('数据异常---', error, record, key)
    oru.showToast(`JS异常：${name}配置错误！`)
    return fallback
  }
}
