import { Api } from '@table/config/api'
import { pageFlag } from '@table/config/pages'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { orderId, tableOrder } from '@table/state/orders/slice'
import type { ParamsOf } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import type { TableCoupon } from '@table/wire/couponCalls'
import type { TableReply } from '@table/wire/reply'
import { sleep, tryCatch } from '@/common/base-core/utilities/async'
import { newestOnly } from '@/platform/newestOnly'
import type { ClaimService } from '@/qv/common-components/business/discount-centre/useClaims'
import { CLAIM_GROUP_TYPE, type RawClaimGroup } from '@/qv/ordering-shared/claimActivities'
import {
  buildSpecifiedClaimRequest,
  type ClaimRequest,
  createClaimActivityLock,
  parseClaimExchangeResult,
} from '@/qv/ordering-shared/claimRequest'
import { showClaimGroups } from './claimGroups'
import { areSuccessfulClaimAwardsReflected, type ClaimCouponView, type ScanGroup } from './claimView'
import { couponState, type ScanClaimGroup } from './couponSlice'
import { getCouponList } from './coupons'

const queries = newestOnly()
const claims = createClaimActivityLock()

const asked = () => {
  const { storeCode, dayParts } = tableOrder()?.store ?? {}
  return { platform: 'app', orderId: orderId(), userCode: diner().userCode, storeCode, dayParts }
}

/** The coupons that the diner can claim. Answers the service's groups, which a claim is checked against. */
export async function queryVGoldAndCouponList({
  showLoading = true,
} = {}): Promise<RawClaimGroup<TableCoupon>[] | undefined> {
  return groupsIn(await askForClaims({}, showLoading))
}

const groupsIn = (reply?: TableReply<RawClaimGroup<TableCoupon>[]>) =>
  reply?.code === 0 && Array.isArray(reply.data) ? reply.data : undefined

/** The same, as the service answers it; nothing without an answer. */
export async function askForClaims(param: ParamsOf<'queryClaimActivity'>, showLoading = true) {
  const isNewest = queries.ask()
  const displayResults = [CLAIM_GROUP_TYPE.GOLD, CLAIM_GROUP_TYPE.COUPON].map((displayGroupType) => ({
    displayGroupType,
  }))
  const reply = await tableRequest({
    url: Api.queryClaimActivity,
    param: { ...asked(), displayResults, frontPage: pageFlag(), ...param },
    showLoading,
    confirm: false,
  }).catch((error) => void console.warn('queryVGoldAndCouponList', error))
  const groups = groupsIn(reply ?? undefined)
  if (groups && isNewest()) showClaimGroups(groups)
  return reply ?? undefined
}

/**
 * Claims coupons. Nothing is sent while another claim is not over: whoever has claimed calls `releaseClaim` at the end.
 */
export async function receiveVGoldAndCoupon(claim: ClaimRequest, { showLoading = true } = {}) {
  if (!claims.acquire()) return { claimRequestSkipped: true as const }
  const reply = await tableRequest({
    url: Api.exchangeClaimActivity,
    param: { ...asked(), ...claim },
    showLoading,
    needFingerPrint: true,
  }).catch((error) => void console.warn('receiveVGoldAndCoupon', error))
  return { ...reply, claimRequestSkipped: false as const }
}

export const releaseClaim = claims.release

/** The service needs a moment before it lists what it has just given out. */
const REFRESH_DELAY = 1000
const FURTHER_REFRESHES = 3

/** Ends after the first answer; when that lacks something, further tries follow unseen. */
async function showClaimed(won: SuccessfulClaims, triesLeft = FURTHER_REFRESHES): Promise<void> {
  await sleep(REFRESH_DELAY)
  const [groups] = await Promise.all([queryVGoldAndCouponList({ showLoading: false }), getCouponList()])
  const isShown = groups && areSuccessfulClaimAwardsReflected({ groups, successSubResults: won })
  if (!isShown && triesLeft > 0) void showClaimed(won, triesLeft - 1)
}

type SuccessfulClaims = Parameters<typeof areSuccessfulClaimAwardsReflected>[0]['successSubResults']

type Claim = Pick<ClaimService<TableCoupon, ClaimCouponView>, 'claim' | 'groupNow'>

const groupNow: Claim['groupNow'] = (type) => {
  const { vGoldCoupon, receiveCoupon } = couponState()
  const group = type === CLAIM_GROUP_TYPE.GOLD ? vGoldCoupon : receiveCoupon
  return claimGroupOf(group)
}

/** A group that has come; nothing while none has. */
export const claimGroupOf = (group: ScanClaimGroup): ScanGroup | null =>
  group.activities ? (group as ScanGroup) : null

const claim: Claim['claim'] = async ({ group, activities }) => {
  const request = tryCatch(() => buildSpecifiedClaimRequest(group, activities), null)
  if (!request) return parseClaimExchangeResult()
  const reply = await receiveVGoldAndCoupon(request, { showLoading: false })
  if (reply.claimRequestSkipped) return parseClaimExchangeResult()
  releaseClaim()
  // What has come since is loaded when somebody has signed in.
  if (reply.code === CODE.LOGIN_OVER) return parseClaimExchangeResult()
  const result = parseClaimExchangeResult(reply.code === 0 ? reply.data : undefined)
  const isFree = group.displayGroupType === CLAIM_GROUP_TYPE.COUPON
  return { ...result, refreshPromise: showClaimed(isFree ? result.successSubResults : []) }
}

/** How the table's discount centre claims. */
export const tableClaims: ClaimService<TableCoupon, ClaimCouponView> = {
  groupNow,
  claim,
  async claimQuietly(wanted) {
    const { refreshPromise, successCount } = await claim(wanted)
    await refreshPromise
    const asked = wanted.activities.reduce((sum, { pendingCount }) => sum + pendingCount, 0)
    return { successCount, success: successCount === asked }
  },
}
