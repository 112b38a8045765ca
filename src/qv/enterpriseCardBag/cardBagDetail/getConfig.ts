import { CODELESS, type EnterpriseCoupon, type ShowTemplate } from '@/qv/enterpriseCardBag/wire'

/** Which parts of a coupon its page shows. */
export function getConfig(coupon: EnterpriseCoupon, showTemplate?: ShowTemplate, headerImg?: string) {
  const { extandValue, couponType, couponTags, pictureUrlStr } = coupon
  const isForPartner = extandValue?.ThirdPartyShowCode?.toLowerCase() === 'yes'
  const hasCode = couponType !== CODELESS && [1, 2, 3].includes(Number(showTemplate))
  const isCodeAlone = showTemplate === 3 && !isForPartner
  return {
    headerImg: headerImg || pictureUrlStr,
    /** The code as a text. */
    couponShow: hasCode && isCodeAlone,
    /** Its bars, which can fill the screen. */
    barCodeShow: hasCode && !isCodeAlone,
    amountShow: [0, 1, 2].includes(Number(showTemplate ?? -1)),
    phoneExclusive: couponTags?.includes('手机专享') ?? false,
  }
}
