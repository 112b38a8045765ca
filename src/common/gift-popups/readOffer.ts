import { fieldsOf } from '@/common/network/unpacked'
import type { GiftCoupon, GiftFile, GiftOffer, GiftReply } from './wire'

/** The activity that a coupon's row stands for; the record itself may lack it. */
export const activityOf = ({ originalCouponInfo }: GiftCoupon): string =>
  String(fieldsOf<{ activityId: unknown }>(originalCouponInfo).activityId ?? '')

/** What the server offers, under what the editors have set; nothing when there is nothing to choose. */
export function readOffer({ errCode, data }: GiftReply, file: GiftFile): GiftOffer | undefined {
  const { otherInfo, couponList, getNum } = data?.data ?? {}
  if (Number(errCode) !== 0 || !Array.isArray(couponList) || couponList.length === 0) return
  const { MainTitle = '', SubTitle = '' } = fieldsOf<Record<string, unknown>>(otherInfo)
  const offer = {
    MainTitle: String(MainTitle),
    SubTitle: String(SubTitle),
    getNum: Number(getNum),
    couponList,
  }
  if (!Number.isInteger(offer.getNum) || offer.getNum < 0)
    throw new Error(`A gift of ${getNum} coupons cannot be chosen.`)
  return { ...offer, ...file }
}

/** Whether the gift is kept from stores of this type. */
export function isExcluded(storeType: unknown, { notShowStype }: GiftFile): boolean {
  const excluded = typeof notShowStype === 'string' ? notShowStype.split(',').map(Number) : [28]
  return storeType !== undefined && storeType !== '' && excluded.includes(Number(storeType))
}

/** How the service takes the chosen codes. */
export const codesText = (coupons: GiftCoupon[]) =>
  btoa(coupons.map(({ couponCode }) => couponCode).join(','))

/** What is wrong with the number of chosen coupons; nothing when it can be claimed. */
export function countProblem(chosen: number, wanted: number): string | undefined {
  if (chosen > wanted) return '很抱歉，超出了领取数量哦~'
  return chosen < wanted ? '您还有没选择的福利哦~' : undefined
}
