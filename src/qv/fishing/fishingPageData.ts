import { getPlatformUrl } from '@/common/marketing/jumpLinks'
import type { PageData } from './wire'

interface Shown {
  /** What follows the first picture, after a draw for example. */
  isNext?: boolean
}

/** What a page shows of an offer; what the offer lacks stays undefined. */
export function fishingPageData({ campaignCode, transId, data }: Partial<PageData> = {}, shown: Shown = {}) {
  // Without its content an offer is not one, and nothing of it counts.
  if (!data) return { campaignCode: '', activityId: '', orderId: '' }
  const first = { type: data.displayImageType ?? '0', url: data.displayImageUrl || undefined }
  const next = { type: data.nextImageType ?? '0', url: data.nextImageUrl || undefined }
  const pictureOf = ({ type, url }: typeof first) => (type === '0' ? url : undefined)
  const animationOf = ({ type, url }: typeof first) => (type === '1' ? url : undefined)
  const hasNext = shown.isNext && ['0', '1'].includes(next.type)
  // A next picture without an address leaves the first one where it is, if that was a picture too.
  const display = hasNext && (next.url || next.type !== first.type) ? next : first
  return {
    campaignCode: campaignCode ?? '',
    activityId: data.lotteryCode ?? '',
    orderId: transId ?? '',
    bgImgUrl: pictureOf(display),
    lottieUrl: animationOf(display),
    btnImgUrl: data.linkImage || undefined,
    linkUrl: getPlatformUrl(data.extLinkObj),
    couponImgUrl: data.couponList?.[0]?.couponImage || undefined,
    maskImgUrl: data.maskImageUrl || undefined,
  }
}
