/** Where coupons are used, and which mini-programs every phone knows, until the content files say it. */

const entry = 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry'
export const deliveryLink = `${entry}?label=delivery`
export const carryoutLink = `${entry}?label=takeout`
/** The scanner hands the link's parameters on to the page that the scanned code leads to. */
export const scanLink = 'qvapplinkurl://t3/scan'

/** The mini-programs that every phone knows, by the tags that coupons name. */
export const builtInNav: Record<string, string> = {
  qv: 'gh_qv_order',
  zdk: 'gh_zdk_order',
  mall: 'gh_qv_mall',
}
