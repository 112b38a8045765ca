import type { Link } from '@/platform/host/contract'
import { bundleWebTable } from './bundleWebTable'
import { parseUriSync } from './deepLink'
import { env } from './env'
import { type ParsedLink, readQuery } from './readLink'

/** As `parseUriSync`; the web address of a bundle's page comes back with that bundle and page. */
export function parseUriSyncH5(action: Link): ParsedLink | null {
  const link = parseUriSync(action)
  if (link?.type !== 't2') return link
  if (!link.body.h5) return null
  const address = new URL(rearrangeUrl(link.body.h5))
  for (const { id, urls } of bundleWebTable[env.configs.isUat ? 'uat' : 'prod']) {
    const served = [urls]
      .flat()
      .map((url) => new URL(url))
      .find((url) => isServedAt(url, address))
    if (!served) continue
    return {
      ...link,
      appId: id,
      page: address.hash.slice(1) || address.pathname.slice(served.pathname.length),
      query: { ...link.query, ...readQuery(address.search) },
    }
  }
  return link
}

function isServedAt(served: URL, { origin, pathname }: URL): boolean {
  if (served.origin !== origin) return false
  return served.pathname === '/' ? pathname === '/' : pathname.startsWith(served.pathname)
}

/** Puts the query that a single-page app keeps in the fragment where other addresses have theirs. */
export function rearrangeUrl(address: string): string {
  if (!address) return address
  const url = new URL(address)
  const start = url.hash.indexOf('?')
  if (start < 0) return url.search ? address : url.href
  url.search = url.hash.slice(start)
  url.hash = url.hash.slice(0, start)
  return url.href
}
