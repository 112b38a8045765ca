import { env } from '@/common/base-core/env'
import { campaignFolder } from '@/common/marketing/campaignFolder'

declare module '@/common/base-core/env' {
  interface Configs {
    /** Where the files of the scan-coupon campaigns lie. */
    scanCouponLottieJsonUrl: string
  }
}

env.addConfig({ scanCouponLottieJsonUrl: campaignFolder('qvapp/campaigns/scanCoupon') })
