import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { trueTime } from '@/common/base-core/utilities/clock'
import { isLost } from '@/common/network/sureOf'
import type { ApiError } from '@/common/network/types'
import { getUnionIdCached } from '@/common/network/unionId'
import { ERRORCODE_MAP } from './constants'
import { type Circumstances, scanCouponApi } from './ScanCouponApi'
import { showPlace } from './state'
import type { ReceivedCoupon } from './wire'

/** What the claim block knows of the customer. */
export interface Standing {
  received?: boolean
  canReceive?: boolean
  noStockType?: string
  /** Whom the customer has to join first: the chat group, or the brand's account in the chat app. */
  communityStep?: 'group' | 'friend'
  coupons?: ReceivedCoupon[]
  /** When there is something to receive, after hours in which there is not. */
  opensAt?: number
}

interface Question {
  activityId?: string
  isForPlaces: boolean
  needUnionId?: boolean
  /** Of the page. */
  params: { cid?: string; storeId?: string; orderId?: string }
  /** Whether the page knows of coupons that the customer has received. */
  isHolder: () => boolean
  /** Whether nothing newer was asked meanwhile. */
  isNewest: () => boolean
  change: (standing: Standing) => void
}

const NO_PLACE = '4153057'
/** What the customer may do stays as it was, and the service says why. */
const ONLY_TOLD = '4153038'
const communitySteps: Record<string, Standing['communityStep']> = { 4153075: 'group', 4153076: 'friend' }

async function findPlace(extra: Circumstances, { params, isNewest }: Question) {
  const name = await scanCouponApi.getLbsName({ activityId: params.cid, ...extra }).then(
    ({ body }) => body || undefined,
    // Without an answer the place is as unknown as before.
    (error) => (isLost(error) ? undefined : null),
  )
  if (isNewest() && name !== undefined) showPlace(name)
}

/**
 * Asks whether the customer has received the coupon and still may, and which place the campaign shows. `extra`
 * goes with the question. Answers with nothing when that stays as it was.
 */
export async function checkReceiveStatus(extra: Circumstances, question: Question) {
  const { activityId, isForPlaces, needUnionId, params, isNewest } = question
  const change = (standing: Standing) => {
    if (isNewest()) question.change(standing)
  }
  const token = (await baseAuth.getUser())?.token
  const open = { received: false, canReceive: true }
  if (!token) {
    // What held for the member who has signed out holds no longer.
    change({ ...open, coupons: [], noStockType: undefined, communityStep: undefined })
    if (isForPlaces) void findPlace(extra, question)
    return { geted: false, canReceive: true }
  }
  const { storeId: storeCode, orderId } = params
  const unionId = needUnionId ? (await getUnionIdCached())?.unionId : undefined
  try {
    const asked = { token, activityId, storeCode, orderId, ...extra, ...(unionId && { unionId }) }
    const { body } = await scanCouponApi.checkCouponStatus(asked)
    const { received, continueReceive: canReceive, noStockType, uName, coupons } = body ?? {}
    if (uName && isNewest()) showPlace(uName)
    change({
      received: Boolean(received),
      canReceive: Boolean(canReceive),
      coupons,
      noStockType: noStockType || undefined,
      communityStep: undefined,
    })
    return { geted: received, canReceive }
  } catch (error) {
    // Without an answer, who holds coupons still does.
    if (isLost(error) && question.isHolder()) return
    const { code, desc = '', data } = error as Partial<ApiError>
    const reason = String(code)
    const noStockType = ERRORCODE_MAP[reason]
    if (noStockType) {
      const opensAt = Number(data) > 0 ? trueTime() + Number(data) : undefined
      change({ received: false, canReceive: false, noStockType, coupons: [], opensAt })
      return { geted: false, canReceive: false }
    }
    const communityStep = communitySteps[reason]
    if (isNewest() && (communityStep || reason === ONLY_TOLD)) layoutService.toast(desc)
    if (reason === ONLY_TOLD) return
    if (reason === NO_PLACE && isNewest()) showPlace(null)
    change({ ...open, communityStep, noStockType: undefined })
    return { geted: false, canReceive: true }
  }
}
