import { isIOS, isIPhoneX } from '@/common/base-core/metrics'

/** How far the phone's own bar moves what lies over the banner, in units of the 750-wide design. */
const offset = isIPhoneX ? 0 : isIOS ? -24 : -44
const bannerHeight = 596 + offset

export const indicatorTop = bannerHeight - 80
export const contentTop = bannerHeight - 42
