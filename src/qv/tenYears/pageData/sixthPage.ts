/*
 * Builds the record of the coupon page from a single flag, claimed, and the artwork. Without a
 * claim the record is still returned, but hidden and with its coupon, texts and pictures emptied.
 */
import type { TenYearsConfig } from '@/qv/tenYears/wire'
import { highlighted } from './highlight'
import type { SixthPage } from './records'

export const generatePageContent = () => ({
  couponTitle: highlighted('优惠券', { prefix: '恭喜获得' }),
  couponDesc: '感谢您十年来的支持与陪伴',
})

/** The coupon, for a member to whom the report has just sent it. */
export function processSixthPageData(given: { claimed: boolean; cmsData: TenYearsConfig | null }): SixthPage {
  const { claimed, cmsData } = given
  // Thrown even when nothing was claimed, so the caller must be ready to catch it.
  if (!cmsData?.pic6) throw new Error('缺少必要的数据参数')
  const { bg = '', btn = '' } = cmsData.pic6
  return {
    ui: { visible: claimed, backgroundImage: claimed ? bg : '', buttonImage: claimed ? btn : '' },
    coupon: claimed ? { claimed } : null,
    content: claimed ? generatePageContent() : null,
    status: { claimed, shouldShow: claimed },
    raw: { claimed },
  }
}
