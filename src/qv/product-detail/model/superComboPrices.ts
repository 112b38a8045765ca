import type { RawProduct } from '@/qv/product-detail/wire'

export const PRICED_LEVELS = 3

export const getPrice = ({ realPrice, promoPrice, adjustPrice, price }: RawProduct) =>
  Number(realPrice || promoPrice || adjustPrice || price || 0)

/** The card's price of the first activity that the item takes part in. */
export function primePriceOf(item: RawProduct, activities: RawProduct['primeActivityInfos'] = []) {
  const matching = activities.find(
    ({ activityIds, primeMemberTypeId, primePrice }) =>
      primePrice &&
      (item.activityIds?.some((id) => activityIds?.includes(id)) ||
        (primeMemberTypeId && primeMemberTypeId === item.primeMemberTypeId)),
  )
  return item.primePrice || matching?.primePrice
}

/** Settles the many price fields of a promotion set meal's items into `realPrice` (charged) and `price` (struck through). */
export function analyseSuperComboPrices(detail: RawProduct): RawProduct {
  function pricedRounds(holder: RawProduct['superCombo'], level: number): RawProduct['superCombo'] {
    if (!holder?.roundList) return holder
    return {
      roundList: holder.roundList.map((round) => ({
        ...round,
        itemList: round.itemList?.map((item) => priced(item, level)),
      })),
    }
  }

  function priced(item: RawProduct, level: number): RawProduct {
    const own = {
      ...item,
      primePrice: primePriceOf(item, detail.primeActivityInfos),
      superCombo: pricedRounds(item.superCombo, level + 1),
    }
    if (level > PRICED_LEVELS) return own
    return {
      ...own,
      realPrice: getPrice(item),
      price: Number(item.standardPrice || getPrice(item)),
      adjustPrice: Number(item.adjustPrice || 0),
      // Here an item is on sale only when the service says so.
      disabledStatus: item.disabledStatus === '0' ? '0' : '1',
    }
  }

  return { ...detail, superComboDetail: pricedRounds(detail.superComboDetail, 1) }
}
