import { useState } from 'react'
import { baseAuth, getToken } from '@/common/auth/baseAuth'
import { mktApi } from '@/common/marketing/MktApi'

interface PayCouponConfig {
  actTypeObj?: { zfbPayCoupon?: { couponList?: { activityId: string }[]; sendBusinessNo?: string } }
}

interface CouponData {
  send_coupon_merchant?: string
  send_coupon_params?: { activityId: string; outBizNo: string }[]
}

/**
 * What a payment service is handed so that it gives its own coupons, for callers outside in its mini-program: the app
 * shows none of them.
 */
export function usePayCouponSign({
  scanCouponConfig,
  cid,
}: {
  scanCouponConfig?: PayCouponConfig
  cid?: string
}) {
  const [couponData, setCouponData] = useState<CouponData>({})

  /** True makes the data anew; each of them can be sent once. */
  async function setRefreshSign(isDue: boolean) {
    if (!isDue) return
    const user = await baseAuth.getUser()
    const { couponList = [], sendBusinessNo } = scanCouponConfig?.actTypeObj?.zfbPayCoupon ?? {}
    setCouponData({
      send_coupon_merchant: sendBusinessNo,
      send_coupon_params: couponList.map(({ activityId }) => ({
        activityId,
        outBizNo: `${activityId}_${user?.zuid ?? ''}_${Date.now()}`,
      })),
    })
  }

  const uploadCouponCache = async () =>
    mktApi.uploadAliCouponCache({ token: await getToken(), activityId: cid }).then(
      ({ body }) => body,
      () => undefined,
    )

  return { sign: '', couponData, uploadCouponCache, setRefreshSign }
}
