import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { openAction, openPath } from '@/common/marketing/jumpLinks'
import { adApi } from './AdApi'
import type { AdFunctions, AdRecord } from './ad'

/** Whether the ad names one of the page's functions instead of a place to go to. */
const namesFunction = ({ url }: NonNullable<AdRecord['action']>) => Boolean(url?.includes('applinkurl://t6/'))

/** Runs what the ad names of the page's functions; one that the page lacks, or that fails, is only noted. */
export async function runAction(action: AdRecord['action'], offered: AdFunctions = {}) {
  if (!action || !namesFunction(action)) return false
  const name = action.body?.function ?? ''
  try {
    if (!offered[name]) throw new Error(`The page has no function ${name}.`)
    await offered[name](action.body?.params)
  } catch (error) {
    console.warn('The ad could not do what it is for.', error)
  }
  return true
}

/** Whether the ad has coupons to give; only the sibling brand's have. */
export const givesCoupons = ({ activityIds }: AdRecord) =>
  Boolean(activityIds) && env.configs.businessName === 'zdk'

/** Gives them, and leads to where they are. False when the member did not get them, which the request has told. */
export async function claimAd(ad: AdRecord, offered?: AdFunctions): Promise<boolean> {
  try {
    await adApi.aiSendCoupon(ad)
  } catch (error) {
    console.warn('The coupons of an ad were not given.', error)
    return false
  }
  if (ad.action) await followAd(ad, offered)
  else await nav.navigateTo('@/zdk/cardBag/home')
  return true
}

/** Does what the ad's picture is tapped for. An ad that leads nowhere only goes away. */
export async function followAd({ action }: AdRecord, offered?: AdFunctions) {
  if (!action || (await runAction(action, offered))) return
  const { url = '', body } = action
  // Beside its link, an ad may name a web address or what the page behind the link wants to know.
  if (url && body) await openAction({ url, body })
  else await openPath(url || body?.h5 || '')
}
