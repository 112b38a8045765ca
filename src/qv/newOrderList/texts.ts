import { distanceText } from '@/platform/geo'

/** A character counts as two units of the limit. */
export const cutString = (text: string | undefined, limit: number): string =>
  !text || text.length * 2 <= limit ? (text ?? '') : `${text.slice(0, limit / 2)}...`

/** Parameters of the same name are replaced. The values go in as they are. */
export function urlAddParams(url: string, params: Record<string, unknown>): string {
  if (!url) return url
  const [base, query = ''] = url.split(/\?(.*)/s)
  const kept = query.split('&').filter((pair) => pair && !Object.hasOwn(params, pair.split('=')[0]))
  const added = Object.entries(params).flatMap(([name, value]) => (value == null ? [] : `${name}=${value}`))
  const pairs = [...kept, ...added]
  return pairs.length > 0 ? `${base}?${pairs.join('&')}` : base
}

export const isConfigH5Link = (url = ''): boolean => url.includes('applinkurl://t2')

/** Of a colour such as "#333" or "#f5f5f5". */
export function isLightOrDark(color: string): 'light' | 'dark' {
  const digits = color.length === 4 ? color.slice(1).replace(/./g, '$&$&') : color.slice(1)
  const [red, green, blue] = [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16))
  return (299 * red + 587 * green + 114 * blue) / 1000 > 128 ? 'light' : 'dark'
}

const oneOf = (choice: string) => choice[Math.floor(Math.random() * choice.length)]

export const guid = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
    oneOf(place === 'x' ? '0123456789abcdef' : '89ab'),
  )

export const riderDistanceText = (metres: number) => `距您约${distanceText(metres)}`
