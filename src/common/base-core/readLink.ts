import type { LinkBody } from '@/platform/host/contract'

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

/** Every part may be missing; the standard reader would refuse a bare path. */
const urlParts = /^(?:([a-z][\w+.-]*:)?\/\/([^/?#]*))?([^?#]*)(?:\?([^#]*))?/i

/** Reads a link as everybody does who follows one: the app, and the phone. */
export function readLink(given: string, givenBody?: LinkBody): ParsedLink {
  const url = given.replace(/([^:/])\/{2,}/g, '$1/')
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

export function isMiniProgram(type: string | undefined, query: Record<string, any>): boolean {
  return type === 't5' || (type === 'self' && 'miniProgramType' in query)
}
