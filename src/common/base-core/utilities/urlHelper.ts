import { decoded } from './decoded'

interface UrlParts {
  url: string
  params: Record<string, any>
}

/** Takes an address and its query apart and puts them together again. */
export const urlHelper = {
  parse(text: string): UrlParts {
    const [url, query = ''] = text.split('?')
    const pairs = query.split('&').filter(Boolean)
    const params = pairs.map((pair) => pair.split('=')).map(([key, value]) => [decoded(key), decoded(value)])
    return { url, params: Object.fromEntries(params) }
  },

  /** Parameters without a name or a value are left out; 0 is a value. */
  toString({ url, params }: Partial<UrlParts>, encode = true): string {
    const written = (text: unknown) => (encode ? encodeURIComponent(String(text)) : String(text))
    const query = Object.entries(params ?? {})
      .filter(([key, value]) => key && (value || value === 0))
      .map(([key, value]) => `${written(key)}=${written(value)}`)
      .join('&')
    return `${url ?? ''}${query && `?${query}`}`
  },
}
