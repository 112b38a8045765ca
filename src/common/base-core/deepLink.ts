import type { Link, LinkRecord } from '@/platform/host/contract'
import { env } from './env'
import { isMiniProgram, type ParsedLink, readLink } from './readLink'
import { deepClone } from './utilities/deepClone'

/**
 * A deep link names a place to go: a page of a bundle, a web page, a page of a mini-program or a function
 * of the phone. "qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home?activityId=7" has the type "t1", the app id
 * "QV_Mube_1", the page "@/qv/cardBag/home" and a query.
 */
export type LinkAction = LinkRecord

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
  const link = readLink(url, body)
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
