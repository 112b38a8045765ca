import type { LinkRecord } from '@/platform/host/contract'

const webPage = 'qvapplinkurl://t2/'

/** What the navigator is handed for a campaign's link. A web page's address goes beside the link, whole. */
export function buildRedeemNavigateAction(link?: string): LinkRecord | undefined {
  if (!link) return
  const start = link.indexOf(webPage)
  return start < 0 ? { url: link } : { url: webPage, body: { h5: link.slice(start + webPage.length) } }
}

/** Leaves a link alone that has the parameter already. */
export function appendQueryParam(link: string, key: string, value?: string): string {
  if (!link || !value || link.includes(`?${key}=`) || link.includes(`&${key}=`)) return link
  if (/[?&]$/.test(link)) return `${link}${key}=${value}`
  return `${link}${link.includes('?') ? '&' : '?'}${key}=${value}`
}
