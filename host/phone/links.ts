import { isMiniProgram, readLink as readParts } from '@/common/base-core/readLink'
import type { LinkRecord, RouteTarget } from '@/platform/host/contract'
import { codeLink } from './miniProgram'

type Params = Record<string, any>

/** Where a link leads, as far as the phone can tell without asking a bundle. */
type Destination =
  | { kind: 'page'; appId: string; page: string; params: Params; key?: number }
  | { kind: 'web'; address: string; title: string }
  /** The parameters are for the page that the scanned code leads to. */
  | { kind: 'scan'; params: Params }
  | { kind: 'mini'; platform: '微信' | '支付宝'; id: string; path: string }
  | { kind: 'unknown'; text: string }

/** Marks the stack's entry that a link was made for. */
const keyParam = '_entryKey'

const isRecord = (value: unknown): value is Params => typeof value === 'object' && value !== null
const isWebAddress = (text: string) => /^https?:\/\//i.test(text) && URL.canParse(text)

function readRecord(link: unknown): { url: string; body: Params } {
  if (typeof link === 'string') {
    try {
      const parsed = JSON.parse(link)
      if (isRecord(parsed)) return readRecord(parsed)
    } catch {
      // Not the JSON text of a link, so the address itself.
    }
    return { url: link.trim(), body: {} }
  }
  const { url, body } = isRecord(link) ? link : {}
  return { url: typeof url === 'string' ? url.trim() : '', body: isRecord(body) ? body : {} }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

function toWeb(address: unknown, title: unknown, text: string): Destination {
  if (typeof address !== 'string' || !isWebAddress(address)) return { kind: 'unknown', text }
  return { kind: 'web', address, title: typeof title === 'string' ? title : '' }
}

/** Reads a link, in the same way as the app; outside texts come in here, so every one gets an answer. */
export function readLink(link: unknown): Destination {
  const { url, body: given } = readRecord(link)
  const scanned = codeLink(url)
  if (scanned) return readLink(scanned)
  if (isWebAddress(url)) return toWeb(url, '', url)

  // The bare name of a page means one of the bundle that follows the link.
  const whole = url.startsWith('@/') ? `qvapplinkurl://self/${url}` : url
  const { type, query, body, appId = '', page } = readParts(whole, given)
  const mini = (platform: '微信' | '支付宝', id: string, path: string): Destination => {
    const { userName: _id, appId: _sameId, miniProgramType: _type, ...values } = query
    const ownQuery = new URLSearchParams(values).toString()
    return { kind: 'mini', platform, id, path: decode(path) + (ownQuery && `?${ownQuery}`) }
  }
  if (isMiniProgram(type, query)) return mini('微信', query.userName || query.appId || '', page)
  // A single name is that of a bundle or a program, which opens its first page.
  const [id, name] = appId === 'main' && !page.startsWith('@') ? [page || appId, ''] : [appId, page]

  switch (type) {
    case 't1':
    case 'self': {
      const { [keyParam]: key, ...values } = body
      const params = { ...values, ...query }
      return { kind: 'page', appId: decode(id), page: decode(name), params, key: key as number | undefined }
    }
    case 't2':
      // Some links carry the address where others have a path.
      return toWeb(body.h5 ?? /\/t2\/+(.+)/is.exec(url)?.[1], query.title, url)
    case 't3':
      return page === 'scan' ? { kind: 'scan', params: query } : { kind: 'unknown', text: url }
    case 't6':
      return mini('支付宝', id, name)
    default:
      return { kind: 'unknown', text: url }
  }
}

/** The link that leads back to a page of the stack. */
export function linkTo({ appId, page, params = {}, key }: RouteTarget & { key?: number }): LinkRecord {
  const texts = Object.entries(params).filter(([, value]) => value != null && typeof value !== 'object')
  const query = new URLSearchParams(texts.map(([name, value]) => [name, String(value)]))
  return {
    url: `qvapplinkurl://t1/${appId}/${page}?${query}`,
    body: key === undefined ? {} : { [keyParam]: key },
  }
}
