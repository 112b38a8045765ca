import type { Ref } from 'react'
import type { EventOptions } from '@/common/tracking/tracker'
import type { BenefitData } from '@/qv/common-components/business/benefit/benefitDataModel'
import type { BenefitSession } from '@/qv/common-components/business/benefit/claimSession'
import type { BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import type { ClaimEntry, ClaimResponse } from '@/qv/common-components/business/benefit/superBanner'
import type { ClosePayload } from './closePayload'

export interface BenefitLayerHandle {
  /** The coupon of the activity is scrolled to, and flashes. */
  openAction(options?: { activeTab?: BenefitTabKey; couponActivityId?: string }): void
  closeAction(): void
  /** For every time that the host's page shows again. Answers whether the customer comes from a lottery. */
  notifyHostPageShow(): boolean
}

export interface BenefitRefreshRequest {
  reason: 'claimSuccess' | 'claimFinished' | 'lotteryReturn'
  orderId?: string
  activeTab: BenefitTabKey
  sourceTab: BenefitTabKey
  timestamp: number
  /** To be handed to the next conversion of the service's data. */
  sessionState: BenefitSession
  data?: Record<'successCoupons' | 'failedCoupons' | 'retryableCoupons' | 'disabledCoupons', ClaimEntry[]>
}

export interface BenefitApi {
  claimCoupons(claim: { orderId: string; displayCodes: string[]; channelId?: string }): Promise<ClaimResponse>
  queryCouponRule(asked: {
    activityId: string
    channelId?: string
  }): Promise<{ code?: number; data?: { activityDesc?: string } } | undefined>
}

export interface BenefitLayerProps {
  ref?: Ref<BenefitLayerHandle>
  orderId?: string
  channelId?: string
  benefitData?: BenefitData | null
  loading?: boolean
  /** A claim of the host's own is under way. */
  claiming?: boolean
  needSafeArea?: boolean
  /** The picture on coupons that hold only in the app. */
  appCouponTag?: string
  trackOptions?: EventOptions
  apiConfig: BenefitApi
  /** Answers false when the benefits could not be fetched. */
  onRequestBenefitRefresh?(request: BenefitRefreshRequest): unknown
  onClose?(payload: ClosePayload): void
}
