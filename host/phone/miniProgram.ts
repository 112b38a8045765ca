import { miniPrograms } from '@/common/network/partnerApps'
import type { MiniProgramRecord } from '@/platform/host/contract'

/** The mini-program's entry page, to which shared cards lead. It goes on to the page that its query names. */
const entry = /^\/?packages\/mube-oru-common\/start\/index\?(.+)$/

/** In which bundle the app has a page that the mini-program has too; all others are campaigns. */
const bundles: [pages: RegExp, bundleId: string][] = [
  [/^@\/qv\/(enterprise|ordering|orderDetails|address)\//, 'qv_mube_newinfra'],
  [/^(@\/qv\/(cardBag|newOrderList)\/|qvCardbag)/, 'QV_Mube_1'],
  [/^@\/tableordering\//, 'QV_Mube_Tableorder'],
]
const campaigns = 'QV_MUBE_MKT_COUPON_GROUP'

interface OwnMiniProgram extends MiniProgramRecord {
  name: string
  /** What links call it. */
  linkId: string
}

/** The brand's own mini-programs, by the ids under which they run. They have the campaigns' files. */
export const ownMiniPrograms: Record<string, OwnMiniProgram | undefined> = {
  QV_MINI_WEAPP: {
    name: 'Torvanel微信小程序',
    platform: 'weapp',
    linkId: miniPrograms.weChatNames.qv,
    appId: miniPrograms.weChatIds.QV,
    scene: 1,
  },
  QV_MINI_ALIPAY: {
    name: 'Torvanel支付宝小程序',
    platform: 'alipay',
    linkId: miniPrograms.alipayId,
    appId: miniPrograms.alipayId,
    scene: 1,
  },
}

/** The folder of the files that run under this id. */
export const filesOf = (bundleId: string) => (ownMiniPrograms[bundleId] ? campaigns : bundleId)

/** What opens in one of the brand's own mini-programs: its id here, and what the entry page gets. */
export function ownMiniPage(linkId: string, path: string) {
  const bundleId = Object.keys(ownMiniPrograms).find((id) => ownMiniPrograms[id]?.linkId === linkId)
  const query = entry.exec(path)?.[1]
  if (!bundleId || !query) return
  return { bundleId, params: Object.fromEntries(new URLSearchParams(query)) }
}

/** The app's link to what a card opens for its receiver; none for a page of the mini-program alone. */
export function cardLink(path: string): string | undefined {
  const query = entry.exec(path)?.[1]
  if (!query) return
  const page = new URLSearchParams(query).get('pageName') ?? ''
  const [, bundleId] = bundles.find(([pages]) => pages.test(page)) ?? [null, campaigns]
  return `qvapplinkurl://t1/${bundleId}/start?${query}`
}

/** A table's code holds a web address, which the app opens as a page of its own. */
const tableCode = /^https?:.*\/qvdi_mos\/welcome(?:\?(.*))?$/
const welcomePage =
  'qvapplinkurl://t1/QV_Mube_Tableorder/@/tableordering/ExtraWarehouse/TableorderingHome/welcome'

/** On a restaurant's charger. The page about power banks scans it once more to lend one. */
const chargerCode = /^https:\/\/charge\.torvanel\.example\//
const batteryPage = 'qvapplinkurl://t1/QV_Mube_1/@/qv/toBattery/home'

/** It is exchanged for a coupon; the number on one of paper is bound to the account. */
const couponCode = /^(?:TV\w{4,}|(\d{4} ?){3})$/
const exchangePage = 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/exchange'

/** The app's link for a table's code, a charger's, a coupon's, and for a mini-program's, which says nothing but its scene. */
export function codeLink(text: string): string | undefined {
  const table = tableCode.exec(text)
  if (table) return `${welcomePage}?${table[1] ?? ''}`
  if (chargerCode.test(text)) return batteryPage
  const coupon = couponCode.exec(text)
  if (coupon) return `${exchangePage}?kind=${coupon[1] ? 'bind' : 'exchange'}&code=${coupon[0]}`
  const scene = /^QV:([\w-]+)$/.exec(text)?.[1]
  return scene && `qvapplinkurl://t1/${campaigns}/start?scene=${scene}`
}
