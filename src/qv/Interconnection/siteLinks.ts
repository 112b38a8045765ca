/** The address with these parameters laid over its own. Nothing is encoded, and one without a value is dropped. */
export function parseJsonToUrl(url: string, params: Record<string, string>): string {
  if (!url) return url
  const [path, query = ''] = url.split('?')
  const own = query
    .split('&')
    .map((piece) => piece.split('='))
    .filter(([, value]) => value)
  const pairs = Object.entries({ ...Object.fromEntries(own), ...params })
  return `${path}?${pairs.map(([key, value]) => `${key}=${value}`).join('&')}`
}

/** The deep link to a page of a mini-program. */
export const addT5Link = (url: string): string =>
  !url || url.includes('qvapplinkurl') ? url : `qvapplinkurl://t5/${url.replace(/^\//, '')}`
