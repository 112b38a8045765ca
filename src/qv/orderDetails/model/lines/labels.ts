import { hostAddress } from '@/common/network/deployment'
import type { FoodLine, FormattedItems } from '@/qv/orderDetails/model/view'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { groupDiscountInfoList } from '@/qv/ordering-shared/discountGroups'
import { getPrimeCouponTagLabel } from './promotionTags'

const icons = {
  reductioniconImg: '20251102/aac32382ee0b4ebaad6045c23ea020a0',
  couponiconImg: '20251102/cbec2b427e044412ba496770a170967b',
  primecardiconImg: '20251102/aa07447067704be2beeb248b78777828',
  giftIconImg: '20260512/5e89c7ba7b114e3da8803786c77d3aee',
}

const labels: [discountTypes: string[], picture: string][] = [
  [['1'], icons.reductioniconImg],
  [['2', '5'], '20251102/cb9cf50320714b8288d6d26410f3bfe7'],
  [['3', '6'], icons.primecardiconImg],
  [['4', '9', '11'], icons.couponiconImg],
  [['7'], '20251102/47bb34dac99a46acbf51e29a8da07f56'],
  [['8', '10'], '20250122/0d1b045b398d49b2b4e3730e8f492389'],
]

const addressOf = (picture?: string) => (picture ? `${hostAddress('res')}uatfile/ad/${picture}.png` : '')

export const getOrderLineIconUrl = (name: keyof typeof icons): string => addressOf(icons[name])

const labelOf = (discountType: string) =>
  addressOf(labels.find(([types]) => types.includes(discountType))?.[1])

/** The order's discounts as their sheet lists them. A placed order has labels of its own. */
export function groupOrderDiscountInfo(
  { totalDiscountInfo: summary, usedPromotions }: OrderRecord,
  lines: FoodLine[],
): FormattedItems['totalDiscountInfo'] {
  if (!summary) return {}
  const discountInfoList = (summary.discountInfoList ?? []).map((discount) => ({
    ...discount,
    items: (discount.items ?? []).map((item) => {
      const line = lines.find(({ linkId }) => linkId === item.linkId)
      const discounted = { ...line, discountGuid: item.discountGuid ?? line?.discountGuid }
      return { ...item, primeTag: item.primeTag || getPrimeCouponTagLabel(discounted, usedPromotions) }
    }),
  }))
  const pictured = [
    ...lines.map(({ linkId, imageUrl }) => ({ linkId, imgUrl: imageUrl })).filter(({ imgUrl }) => imgUrl),
    ...discountInfoList.flatMap(({ items }) => items),
  ]
  return groupDiscountInfoList({ ...summary, discountInfoList }, pictured, { labelOf })
}
