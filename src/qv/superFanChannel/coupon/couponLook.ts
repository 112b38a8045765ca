import { clockOf, minutesOf } from '@/common/base-core/utilities/clock'
import type { Block, BlockStatus, ClaimStatus, CouponConfig } from '@/qv/superFanChannel/wire'

/** The part of a scan-coupon campaign's file that its coupon in the channel keeps to. */
export interface ScanCouponConfig {
  activityId?: string
  /** Two kinds are coupons of payment services, which only a mini-program can give. */
  offerType?: string
  /** The hours of each day in which it can be claimed, as "14:00". */
  startTimePeriod?: string
  endTimePeriod?: string
}

export interface CouponLook {
  isShown: boolean
  stage: 'closed' | 'open' | 'claimed'
  picture?: string
  buttonText: string
}

const payCoupons = ['ZfbPayCoupon', 'WxPayCoupon']

/** The status of a coupon: that of the whole block, or of its half. */
export function statusOf(status: BlockStatus | undefined, areaType?: Block['areaType']) {
  return status?.commonStatus ?? (areaType === 'LEFT' ? status?.leftStatus : status?.rightStatus)
}

/** The block's status with a new one for this coupon. */
export function withStatus(
  known: BlockStatus | undefined,
  areaType: Block['areaType'],
  status: ClaimStatus,
): BlockStatus {
  if (known?.commonStatus || !areaType) return { ...known, commonStatus: status }
  return { ...known, [areaType === 'LEFT' ? 'leftStatus' : 'rightStatus']: status }
}

interface Circumstances {
  /** Empty until it is there: the block does not wait for it. */
  scanCoupon?: ScanCouponConfig
  status?: ClaimStatus
  now: number
}

/** How a coupon's block looks, and what can be done with it. */
export function couponLook(
  { configObj }: Block<CouponConfig>,
  { scanCoupon, status, now }: Circumstances,
): CouponLook {
  const { startTime, endTime, notReceiveBgImg, notReceiveBtnText, receivedBgImg, receivedBtnText } = configObj
  const isShown = !payCoupons.includes(scanCoupon?.offerType ?? '')
  const before = { isShown, picture: notReceiveBgImg }
  if (startTime && now < startTime) return { ...before, stage: 'closed', buttonText: '暂未开始' }
  if (endTime && now > endTime) return { ...before, stage: 'closed', buttonText: '已结束' }
  if (status?.received && status.continueReceive === false) {
    const after = { isShown, picture: receivedBgImg || notReceiveBgImg }
    return status.spent
      ? { ...after, stage: 'closed', buttonText: status.spent === 'used' ? '已使用' : '已过期' }
      : { ...after, stage: 'claimed', buttonText: receivedBtnText || '去使用' }
  }
  return { ...before, stage: 'open', buttonText: notReceiveBtnText || '立即领取' }
}

/** Whether the moment lies in these hours of the day, which may go on past midnight. */
export function checkTimeInPeriod(start: string, end: string, now: number): boolean {
  const [from, until, minute] = [minutesOf(start), minutesOf(end), minutesOf(clockOf(now))]
  return from <= until ? minute >= from && minute < until : minute >= from || minute < until
}
