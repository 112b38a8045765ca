/*
 * Turns the activities that still have pending coupons into one claim request, and sorts the
 * service's reply into claimed and failed coupons. The request is built from the normalized group,
 * so its codes and gold come from the same items that the screens show. The reply may come in
 * several shapes, which are first brought down to one list. A small lock lets a caller refuse a
 * second claim while one is running.
 */
import { sumOf } from '@/common/base-core/number'
import type { ClaimActivity, ClaimGroup } from './claimActivities'

const CLAIM_MODE = 'SPECIFIED'

export interface ClaimRequest {
  displayGroupCode: string
  claimMode: typeof CLAIM_MODE
  claimItems: { campaignCode?: string; bundleCode: string; subDisplayCodes: string[]; displayType: string }[]
  /** The V-gold that the customer has read: the service takes no other amount. */
  gold?: number
}

export interface ClaimResult {
  campaignCode?: string
  bundleCode?: string
  itemType?: string
  result?: number | string
  resultDesc?: string
  /** A result of 1 is a claimed coupon. */
  subResults?: { displayCode?: string; result?: number | string; resultDesc?: string; couponCode?: string }[]
}

type ClaimReply =
  | ClaimResult[]
  | {
      data?: ClaimResult[] | { claimResult?: ClaimResult[]; claimResults?: ClaimResult[] } | null
      claimResult?: ClaimResult[]
    }

/**
 * An empty text fails like a missing one. The activity's key goes into the message, so that the
 * faulty display can be found.
 */
function required(value: string | undefined, name: string, activity?: { activityKey: string }): string {
  if (value) return value
  const owner = activity ? ` for ${activity.activityKey || 'activity'}` : ''
  throw new Error(`[coupon-claim-activity] ${name} is required${owner}`)
}

/** Null when nothing is left to claim; fails when the service left out a code that it wants back. */
export function buildSpecifiedClaimRequest<Coupon, Model>(
  group: ClaimGroup<Coupon, Model> | null | undefined,
  activities: ClaimActivity<Coupon, Model>[] = group?.activities ?? [],
): ClaimRequest | null {
  const open = activities.filter((activity) => activity.pendingCount > 0)
  if (!open.length) return null
  // Offers without a price count as 0. Pending items of 100 and 50 give a gold of 150; a sum of 0
  // leaves the field out of the request.
  const gold = sumOf(
    open.flatMap(({ pendingItems }) => pendingItems),
    ({ displayContent }) => displayContent?.gold ?? 0,
  )
  return {
    displayGroupCode: required(group?.displayGroupCode, 'displayGroupCode'),
    claimMode: CLAIM_MODE,
    ...(gold > 0 && { gold }),
    claimItems: open.map((activity) => ({
      ...(activity.campaignCode && { campaignCode: activity.campaignCode }),
      bundleCode: required(activity.bundleCode, 'bundleCode', activity),
      displayType: required(activity.displayType, 'displayType', activity),
      subDisplayCodes: activity.pendingItems.map((item) =>
        required(item.displayCode, 'displayCode', activity),
      ),
    })),
  }
}

function claimResultsOf(reply?: ClaimReply | null): ClaimResult[] {
  if (Array.isArray(reply)) return reply
  const data = reply?.data
  if (Array.isArray(data)) return data
  // The first of the three that is an array wins, even an empty one; a reply without any gives an
  // empty list.
  return [reply?.claimResult, data?.claimResult, data?.claimResults].find(Array.isArray) ?? []
}

export function parseClaimExchangeResult(reply?: ClaimReply | null) {
  const claimResults = claimResultsOf(reply)
  // The codes and the result of the claim are written after the coupon's own fields, so each
  // sub-result can be read without its parent.
  const subResults = claimResults.flatMap(({ campaignCode, bundleCode, itemType, ...claim }) =>
    (claim.subResults ?? []).map((sub) => ({
      ...sub,
      campaignCode,
      bundleCode,
      itemType,
      claimResult: claim.result,
      claimResultDesc: claim.resultDesc,
    })),
  )
  // The service may send 1 or '1'. A missing result becomes NaN and counts as failed.
  const successSubResults = subResults.filter((sub) => Number(sub.result) === 1)
  const failedSubResults = subResults.filter((sub) => Number(sub.result) !== 1)
  return {
    claimResults,
    subResults,
    successSubResults,
    failedSubResults,
    successCount: successSubResults.length,
    failedCount: failedSubResults.length,
    confirmed: subResults.length > 0,
    allFailed: successSubResults.length === 0,
  }
}

/** One claim at a time, from whichever entry it starts. */
export function createClaimActivityLock() {
  let held = false
  return {
    acquire() {
      if (held) return false
      held = true
      return true
    },
    // It does not check who holds the lock, so only a caller whose acquire returned true should
    // call it, also after a failed claim.
    release() {
      held = false
    },
  }
}
