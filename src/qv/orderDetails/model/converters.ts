import { productPictureHost } from '@/common/network/deployment'
import type { CampaignCoupon, SecondCouponReply } from '@/qv/orderDetails/wire/activities'
import type { OrderPageContent } from '@/qv/orderDetails/wire/content'
import { kindOf, ORDER_TYPE, type OrderType } from './constants'
import { parseList } from './json'

/** A coupon that is offered for the next order. */
export interface SecondCoupon extends CampaignCoupon {
  /** "LR" from a campaign, "AI" chosen for this customer. */
  couponType: 'LR' | 'AI'
  couponImgUrl?: string
  /** 1: a picture that stands for the whole campaign. */
  eventModel?: string | number
  eventType?: string
  campaignCode?: string
  hitRuleName?: string
  obtainMessage?: string
}

const listsCoupons = (eventModel: string | number) => [0, 2].includes(Number(eventModel))

export function convertSecondCoupon({ dataList = [], aiDataList = [] }: SecondCouponReply): SecondCoupon[] {
  const ofCampaigns = dataList.flatMap(({ data, ...campaign }): SecondCoupon[] => {
    if (!data) return []
    const { eventModel = '', eventType, couponList = [], displayImageUrl, obtainMessage } = data
    const card = { ...campaign, couponType: 'LR' as const, eventModel, eventType, obtainMessage }
    if (Number(eventModel) === 1) return [{ ...card, couponImgUrl: displayImageUrl }]
    if (!listsCoupons(eventModel)) return []
    return couponList.map((coupon) => ({ ...coupon, ...card, couponImgUrl: coupon.couponImage }))
  })
  const chosen = aiDataList.flatMap(
    ({ data: { eventModel, result } = {}, campaignCode = '' }): SecondCoupon[] =>
      eventModel && listsCoupons(eventModel)
        ? [{ ...result, couponType: 'AI', eventModel, couponImgUrl: result?.couponImage, campaignCode }]
        : [],
  )
  return [...ofCampaigns, ...chosen]
}

/** The content with the one prefix of pictures that holds for this type of order. */
export function convertCmsData<Content extends OrderPageContent>(cms: Content, type: OrderType): Content {
  const prefixes = parseList<{ q?: string; a?: string } | null>(cms.picDomainOrderDetail?.value)
  const usual = productPictureHost + (type === ORDER_TYPE.DELIVERY ? '/QVHSMWOS/Pnew' : '/images/')
  const value = prefixes ? (prefixes.findLast((entry) => entry?.q === kindOf[type])?.a ?? '') : usual
  return { ...cms, picDomainOrderDetail: { value } }
}
