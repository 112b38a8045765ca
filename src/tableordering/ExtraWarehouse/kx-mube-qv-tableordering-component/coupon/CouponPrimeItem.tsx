import { productOf } from '@table/menu/menuData'
import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { heldCard } from '@table/menu/primeOffers'
import { linkIdsWithTag, tagsOfType } from '@table/menu/tags'
import { buildPrimeCardSummary } from '@table/state/offers/primeCardSummary'
import { TAG_TYPE } from '@table/wire/menuItem'
import type { TableOrder } from '@table/wire/order'
import { Pressable, ScrollView, StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { CardBenefit, CardHead } from '@/qv/common-components/business/discount-centre/cardParts'

/** 0: there is no card to tell of, 1: one is on sale, 2: the diner has one. */
export const getPrimeType = (order: TableOrder | null, onSale: unknown) =>
  heldCard(order) ? 2 : onSale ? 1 : 0

/** The dishes that a card makes cheaper, each in one of its variants; the menu may have none now. */
export function primeDishes(): string[] {
  const names = new Map<string, string>()
  for (const linkId of linkIdsWithTag(TAG_TYPE.PRIME)) {
    const dish = productOf(linkId)
    const name = dish && getSingleShowName(dish)
    if (name && !names.has(name)) names.set(name, linkId)
  }
  return [...names.values()]
}

/** The benefits of the diner's card, or those that the card on sale would bring. */
export function CouponPrimeItem({ cardAndEnjoy }: { cardAndEnjoy(linkId?: string): void }) {
  const order = useAppSelector(({ orders }) => orders.order)
  const onSale = useAppSelector(({ orders }) => orders.onSalePrime)
  const card = heldCard(order)
  const dishes = primeDishes()
  const summary = buildPrimeCardSummary({
    primeInfo: card ?? onSale,
    isHavePrimeMenu: Boolean(card) && dishes.length > 0,
  })
  return (
    <ScrollView contentContainerStyle={styles.column} showsVerticalScrollIndicator={false}>
      <Pressable role="button" aria-label={summary.cardName} onPress={() => cardAndEnjoy()}>
        <CardHead
          name={summary.cardName}
          logo={summary.cardLogoUrl}
          usable={summary.availableCount}
          saving={summary.shouldShowSaving ? summary.savingAmountText : undefined}
          validityDays={summary.validityDays ?? undefined}
        />
      </Pressable>
      {dishes.map((linkId) => {
        const dish = productOf(linkId)!
        const { discountPrice = dish.price, startPrice = dish.price } = tagsOfType(linkId, TAG_TYPE.PRIME)[0]
        return (
          <CardBenefit
            key={linkId}
            name={`${getSingleShowName(dish)}会员价`}
            picture={getMenuItemImageS(dish)}
            price={yuan(discountPrice)}
            listPrice={Number(startPrice) > Number(discountPrice) ? yuan(startPrice) : undefined}
            isUsable={summary.hasAvailableBenefits}
            onPress={() => cardAndEnjoy(linkId)}
          />
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  column: { gap: rpx(20), padding: rpx(20) },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCouponCouponPrimeItem', {
  default: CouponPrimeItem,
})
