import { env } from '@/common/base-core/env'
import { decoded } from '@/common/base-core/utilities/decoded'
import { hostAddress } from '@/common/network/deployment'
import type { JumpLink } from './jumpLinks'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The draw of the campaign whose links name none. */
    zapDecryptionActivityId: string
  }
}

env.addConfig({
  zapDecryptionActivityId: [
    ['', '7d1f0c3a5b9e42d68f20a4c1e6b83957'],
    ...['prod', 'release', 'pre'].map((name) => [name, '2e84b6d09a7c4f13b5d8e0f7261ac94b'] as const),
  ],
})

/** A product of the mall, a campaign with coupons, or a draw. */
type LinkIds = { productId: string; categoryName: string } | { mktCid: string } | { mktAid: string }

const mallProduct = /mall\/?(\w+\/)*(productDetail|vmallDetails)/i

/** The pages of marketing campaigns, as their links have been written over the years. */
const campaignPages = [
  /\/mktActivity\//,
  /[/=](scan|qvScan|vgold)Lottery(Lottie|Plus)?(\/|Home|Index|V2)?/,
  /[/=](scanCoupon|qvScanCoupon)(Lottie|Plus)?(\/|Home|Index)/,
  /[/=]scanCode(Lottie|Plus)(\/|Home)/,
  /[/=]lanternFestival(\/|Index)/,
  /[/=]snackPack(\/|Home|Result|Entry)/,
  /\/zdkZapDecryption\//,
  /[/=]multiCoupons(\/|Home)/,
  /[/=](redEnvelope|qvRedEnvelope)/,
  /\/jsonPageCampagin\//,
  /campaignPage(\/|Home)/,
  /\/get[mM]ember2?\//,
  /\/memberTuesday(\/|Home)/,
  /(QV|ZDK)_Mube_SOCIALMKT/,
  /\/greenRestaurant\//,
  /\/shine-member\//,
]

/** Their coupons go by the number of the activity. */
const byActivity =
  /lanternFestival|snackPack|vgoldLottery\/|getmember\/index|redEnvelope\/(home|share)|\/third-join-v2\//i

/** The marketing sites of the brand and its sibling, and the maker's own for campaigns. Links may lack the scheme. */
const marketingSites = ['mkt', 'zdkmkt', 'campaign']
  .flatMap((name) => [hostAddress(name), hostAddress(name, { test: true })])
  .map((address) => address.replace(/^\w+:\/\/|\/$/g, ''))

/** What stands in the link's query, where links in a link's query are no part of it. */
function paramOf(link: string, key: string): string {
  const query = link.slice(Math.max(link.indexOf('?'), 0) + 1)
  const value = new RegExp(`(?:^|&)${key}=([^&]*)`).exec(query)?.[1]
  return decoded(value)
}

/** The numbers under which a link's page is tracked; null for a page that has none. */
export function parseLinkIds(link?: string | null): LinkIds | null {
  if (!link) return null
  const activityId = paramOf(link, 'activityId')
  if (mallProduct.test(link)) return { productId: activityId, categoryName: paramOf(link, 'categoryName') }
  const isCampaign =
    campaignPages.some((page) => page.test(link)) || marketingSites.some((site) => link.includes(site))
  if (!isCampaign) return null
  if (byActivity.test(link)) return { mktCid: activityId }
  if (/ZapDecryption/i.test(link)) return { mktAid: env.configs.zapDecryptionActivityId }
  return { mktCid: paramOf(link, 'cid') || activityId }
}

/** At the very end: a web app whose pages stand behind a "#" reads them there. */
const withParameter = (link: string, key: string, value: string) =>
  `${link}${link.includes('?') ? '&' : '?'}${key}=${encodeURIComponent(value)}`

function markedLink(link: string, cid: string): string {
  const ids = parseLinkIds(link)
  const isProduct = ids && 'productId' in ids && ids.productId
  const named = isProduct && ids.categoryName && `categoryName=${ids.categoryName}`
  const marked = named
    ? link.replace(named, () => `${named}_${encodeURIComponent(cid)}`)
    : isProduct
      ? withParameter(link, 'categoryName', cid)
      : link
  return withParameter(marked, 'fromCid', cid)
}

/** The same links, each telling from which campaign the customer came. */
export function getNewLinkConfig({
  linkConfig,
  cid,
}: {
  linkConfig?: JumpLink | null
  cid: string
}): JumpLink {
  const entries = Object.entries(linkConfig ?? {}).map(([field, value]) => [
    field,
    // A link that leads nowhere stays one.
    field.endsWith('Path') && typeof value === 'string' && value ? markedLink(value, cid) : value,
  ])
  const newLinkConfig: JumpLink = Object.fromEntries(entries)
  console.log('----newLinkConfig----', newLinkConfig)
  return newLinkConfig
}
