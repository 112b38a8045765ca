import type { Link, LinkBody, LinkRecord } from '@/platform/host/contract'
import { env } from './env'
import { deepClone } from './utilities/deepClone'

/**
 * A deep link names a place to go: a page of a bundle, a web page, a page of a mini-program or a function
 * of the phone. "qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home?activityId=7" has the type "t1", the app id
 * "QV_Mube_1", the page "@/qv/cardBag/home" and a query.
 */
export type LinkAction = LinkRecord

export interface ParsedLink {
  body: LinkBody
  /** Absent for a bare path. */
  type?: string
  /** Texts; a key that the link gives twice has a list of them. */
  query: Record<string, any>
  /** "main" when the link names no bundle. */
  appId?: string
  page: string
}

type BeforeParse = (action: Link) => Link
/** A link that a filter answers nothing for goes nowhere. */
type AfterParse = (action: Link, link: ParsedLink) => ParsedLink | null | undefined

let beforeFilters: BeforeParse[] = []
let afterFilters: AfterParse[] = []

export function setParseUriHook({ before, after }: { before?: BeforeParse; after?: AfterParse }) {
  if (before) beforeFilters.push(before)
  if (after) afterFilters.push(after)
}

export function clearParseUriHook() {
  beforeFilters = []
  afterFilters = []
}

/** The scheme of the running brand's links. */
export function getLinkTitle(): string {
  return `${env.configs.businessName || 'zdk'}applinkurl`
}

export async function parseUri(action: Link): Promise<ParsedLink | null> {
  return parseUriSync(action)
}

export function parseUriSync(given: Link): ParsedLink | null {
  const action = beforeFilters.reduce((current, filter) => filter(current), given)
  const { url, body } = readAction(action)
  if (!url || typeof url !== 'string') return null
  const link = readLink(url.replace(/([^:/])\/{2,}/g, '$1/'), body)
  return afterFilters.length > 0 ? filtered(action, link) : link
}

/** Links come from content files and server replies too: what is no link has no address. */
function readAction(action: Link | undefined): Partial<LinkRecord> {
  if (typeof action !== 'string') return action ?? {}
  try {
    return JSON.parse(action) ?? {}
  } catch {
    return { url: action }
  }
}

/** Every part may be missing; the standard reader would refuse a bare path. */
const urlParts = /^(?:([a-z][\w+.-]*:)?\/\/([^/?#]*))?([^?#]*)(?:\?([^#]*))?/i

function readLink(url: string, givenBody: LinkRecord['body']): ParsedLink {
  const [, protocol = '', host = '', path, queryText] = urlParts.exec(url)!
  const query = readQuery(queryText)
  const isWebAddress = /^https?:$/i.test(protocol)
  const type = isWebAddress ? 't2' : host.toLowerCase()
  const body = isWebAddress ? { h5: url } : { ...givenBody }
  if (query.h5 && !body.h5) {
    body.h5 = query.h5
    delete query.h5
  }
  if (!type) return { body, query, appId: query.appId || query.userName, page: path }
  return { body, type, query, ...readPath(path, type, query) }
}

/** The query's values by key, as a `ParsedLink` has them. */
export function readQuery(text?: string): Record<string, any> {
  const pairs = new URLSearchParams(text)
  return Object.fromEntries(
    [...new Set(pairs.keys())].map((key) => {
      const values = pairs.getAll(key)
      return [key, values.length > 1 ? values : values[0]]
    }),
  )
}

function readPath(path: string, type: string, query: Record<string, any>) {
  const [, ...segments] = path.split('/')
  const whole = segments.join('/')
  if (segments.length < 2) return { appId: 'main', page: whole }
  if (isMiniProgram(type, query)) return { appId: query.userName || query.appId, page: whole }
  if (segments[0] === '@') return { appId: 'main', page: whole }
  return { appId: segments[0], page: segments.slice(1).join('/') }
}

function isMiniProgram(type: string | undefined, query: Record<string, any>): boolean {
  return type === 't5' || (type === 'self' && 'miniProgramType' in query)
}

/** The same text for the same content, in whatever order its keys were written. */
const inKeyOrder = (link: ParsedLink) =>
  JSON.stringify(link, (_key, value) =>
    value?.constructor === Object
      ? Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)))
      : value,
  )

function filtered(action: Link, link: ParsedLink): ParsedLink | null {
  const result = afterFilters.reduce<ParsedLink | null | undefined>(
    (current, filter) => current && filter(action, current),
    deepClone(link),
  )
  if (!result) return null
  // Whoever hands the caller's record on, to the phone above all, hands on the filtered link.
  if (typeof action === 'object' && inKeyOrder(result) !== inKeyOrder(link))
    Object.assign(action, rebuildAction(result))
  return result
}

/** The action that parses back to the link. */
export function rebuildAction({ type = '', appId, page, query, body }: ParsedLink): LinkAction {
  const inPath = appId && appId !== 'main' && !isMiniProgram(type, query)
  const path = `${inPath ? `/${appId}` : ''}/${page.replace(/^\//, '')}`
  const url = `${getLinkTitle()}://${type}${path}`.replace('///', '//')
  const pairs = Object.entries(query).flatMap(([key, value]) =>
    [value].flat().map((each) => `${encodeURIComponent(key)}=${encodeURIComponent(each)}`),
  )
  return { url: pairs.length > 0 ? `${url}?${pairs.join('&')}` : url, body }
}
