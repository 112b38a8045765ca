/** Fetching coupons: for free, or for V-gold. */

import { store } from '@/common/base-core/store/store'
import { sleep } from '@/common/base-core/utilities/async'
import { listOf } from '@/common/base-core/utilities/listOf'
import { withLoading } from '@/qv/ordering/core/loading/loadingService'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { dataOf } from '@/qv/ordering/core/replyData'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import type { CartClaimGroup } from '@/qv/ordering/state/cart/claimGroups'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { type CouponQuery, setCouponClaimStatus } from '@/qv/ordering/state/cart/offerActions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import {
  CLAIM_GROUP_TYPE,
  claimTextsOf,
  getClaimActivityGroup,
  hasMeaningfulClaimData,
} from '@/qv/ordering-shared/claimActivities'
import { buildSpecifiedClaimRequest, parseClaimExchangeResult } from '@/qv/ordering-shared/claimRequest'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

export type CartClaimActivity = CartClaimGroup['activities'][number]

/**
 * The query fills this object in: the caller passes it empty and reads it afterwards.
 */
type Holder = NonNullable<CouponQuery['claimActivityQueryResultRef']>
type Wanted = { result?: number | string; displayCode?: string; bundleCode?: string; campaignCode?: string }

/** The service needs a moment before it lists what it has just given out. */
const REFRESH_DELAY = 1000
/**
 * With the first try this makes at most four queries, with a pause before each further one.
 */
const FURTHER_REFRESHES = 3

/**
 * Tells whether each successful claim already shows as an award in the queried groups. Only the
 * coupon group is searched, and only items with meaningful award data count. When there is nothing
 * to look for the answer is true, even without a response.
 */
export function areSuccessfulClaimAwardsReflected(
  given: Pick<Holder, 'response'> & { successSubResults: Wanted[] },
) {
  const groups = given.response?.data
  const group = getClaimActivityGroup(listOf(groups), CLAIM_GROUP_TYPE.COUPON)
  const awards = (group?.displays ?? []).flatMap(({ campaignCode, bundle }) =>
    (bundle?.subItems ?? [])
      .filter(({ display }) => hasMeaningfulClaimData(display?.award))
      .map(({ displayCode }) => ({ campaignCode, bundleCode: bundle?.bundleCode, displayCode })),
  )
  const keys = ['displayCode', 'bundleCode', 'campaignCode'] as const
  // A code missing from the claim is not compared: with only displayCode 'D1', an award with that
  // displayCode matches whatever its bundle and campaign. Claims without a displayCode are left
  // out, since they could not be found.
  return given.successSubResults
    .filter(({ result, displayCode }) => Number(result) === 1 && displayCode)
    .every((wanted) =>
      awards.some((award) => keys.every((key) => !wanted[key] || String(wanted[key]) === String(award[key]))),
    )
}

/** Answers after the first try. What was claimed stays claimed when that fails, so further tries follow unseen. */
async function refreshClaims(
  dealPreUseCoupon: boolean,
  successSubResults: Wanted[] = [],
  triesLeft = FURTHER_REFRESHES,
) {
  // Each try has its own holder, so the response of an earlier try cannot pass for this one's.
  const holder: Holder = {}
  const couponParams = {
    dealPreUseCoupon,
    includeClaimActivityQueryResult: true,
    claimActivityQueryResultRef: holder,
  }
  const results = await getCouponListAndPrime(false, { isQueryNotice: true, couponParams })
  // The first entry speaks for the coupon list; the claim activities report through the holder.
  const [coupons] = (results ?? []) as (Holder | undefined)[]
  const awardsReflected = areSuccessfulClaimAwardsReflected({ response: holder.response, successSubResults })
  // A query that worked but does not list the awards yet counts as not succeeded, which is what
  // brings about another try.
  const querySucceeded = Boolean(coupons?.querySucceeded && holder.querySucceeded) && awardsReflected
  // Not awaited: the caller gets the outcome of this try, and that of later ones reaches nobody.
  // The count falls from 3 to 0, which ends the chain.
  if (!querySucceeded && triesLeft > 0)
    void sleep(REFRESH_DELAY).then(() => refreshClaims(dealPreUseCoupon, successSubResults, triesLeft - 1))
  return { querySucceeded, awardsReflected }
}

interface Exchange {
  products: CartCoupon[]
  showLoading?: boolean
  showResultToast?: boolean
}

/**
 * Sends the codes, refreshes the lists and only then judges the outcome. Success means all codes:
 * if two of three are held, successCount is 2, but success is false and the message is that of a
 * failure.
 */
async function exchangeCoupons({ displayGroupType, displayGroupCode }: CartCoupon, displayCodes: string[]) {
  const data = dataOf(await orderingApi.couponExchangeCoupon({ displayGroupCode, displayCodes }))
  const issued = listOf(data).filter(({ result, issueTime }) => result === 1 && issueTime)
  // No awards are passed on, so this refresh is judged by its queries alone.
  await refreshClaims(displayGroupType === CLAIM_GROUP_TYPE.COUPON && issued.length > 0)
  // The refreshed lists also know of an exchange whose answer got lost.
  const { vCertificateList, receiveCertificateList } = cartState().couponInfo
  // The lists are read after the refresh, and an entry without an issueTime does not count as
  // held.
  const held = [...issued, ...vCertificateList, ...receiveCertificateList].filter(
    ({ issueTime }) => issueTime,
  )
  // Counts the requested codes, not the held entries, so a coupon found in both the reply and the
  // lists counts once.
  const successCount = displayCodes.filter((code) =>
    held.some(({ displayCode }) => displayCode === code),
  ).length
  const success = successCount === displayCodes.length
  return {
    success,
    successCount,
    issued,
    message: claimTextsOf(displayGroupType)[success ? 'success' : 'failure'],
  }
}

/** Claims single coupons of one group; their cards say so meanwhile. */
export async function onCouponExchange({ products, showLoading = true, showResultToast = true }: Exchange) {
  store.dispatch(setCouponClaimStatus({ products }))
  const displayCodes = products.flatMap(({ displayCode }) => displayCode ?? [])
  // The first product supplies the group's code and type for the whole request, so the list must
  // not be empty or mix groups.
  const result = await withLoading(() => exchangeCoupons(products[0], displayCodes), showLoading)
  if (showResultToast) toastInMiddle(result.message)
  return result
}

/**
 * Turns an error thrown while building the request into null, so that the claim ends with an
 * answer and not a rejection.
 */
function requestOf(group: CartClaimGroup, activities: CartClaimActivity[]) {
  try {
    return buildSpecifiedClaimRequest(group, activities)
  } catch (error) {
    console.error('The claim lacks a code.', error)
    return null
  }
}

/** Answers with the service's word at once; `refreshPromise` tells when the lists show what was won. */
async function exchangeClaimActivities({
  group,
  activities,
}: {
  group: CartClaimGroup
  activities: CartClaimActivity[]
}) {
  const request = requestOf(group, activities)
  // Nothing is sent in this case, and there is no refresh to wait for: callers must allow for an
  // undefined refreshPromise.
  if (!request) return { ...parseClaimExchangeResult(), refreshPromise: undefined }
  const result = parseClaimExchangeResult(dataOf(await orderingApi.couponExchangeClaimActivity(request)))
  const isFree = group.displayGroupType === CLAIM_GROUP_TYPE.COUPON
  // Deliberately not awaited. It settles after the first refresh, so querySucceeded may be false
  // while further tries still run. Only claims of the coupon group are looked up among the awards;
  // for others the list is empty and that check passes.
  const refreshPromise = sleep(REFRESH_DELAY).then(() =>
    refreshClaims(isFree, isFree ? result.successSubResults : []),
  )
  return { ...result, refreshPromise }
}

/** Claims without a show. */
async function claimQuietly({ activities }: { activities: CartClaimActivity[] }) {
  // Takes the pending items out of their activities and claims them as single coupons, not through
  // the activity request.
  const products = activities.flatMap(({ pendingItems }) =>
    pendingItems.map(({ couponViewModel }) => couponViewModel),
  )
  // Only the toast is turned off; showLoading keeps its default of true.
  return onCouponExchange({ products, showResultToast: false })
}

/** How the delivery's discount centre claims. */
export const cartClaims = {
  // Reads the cart state at each call, so a caller sees the groups as they are after a refresh.
  groupNow: (type: string) => getClaimActivityGroup(cartState().claimActivityGroups, type),
  claim: exchangeClaimActivities,
  claimQuietly,
}
