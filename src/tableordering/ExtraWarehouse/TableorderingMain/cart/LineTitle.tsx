/*
 * Lays out a dish name with its coupon marks on one to three rows. The card's tag and the length
 * of the name decide whether the name is split; the split then feeds the check whether the app's
 * mark needs a row of its own. The order of these steps matters, as each takes the result of the
 * one before.
 */
import type { CartItem } from '@table/state/orders/lines/cartItem'
import { tableOrder } from '@table/state/orders/slice'
import {
  CART_TITLE_LINE_NUM_WITH_PRIME,
  cartNameCharsForLayout,
  computeNameTextBeforePrimeOnPrimeRow,
  getAppCouponForceOwnLine,
  splitCartTitleSegments,
  TITLE_SINGLE_LINE_WITH_PRIME_THRESHOLD,
} from '@table/utils/appCouponLayout'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVPrimeCouponTag } from '@/qv/common-components/common/QVPrimeCouponTag'
import { getPrimeCouponTagLabel } from '@/qv/orderDetails/model/lines/promotionTags'
import { getLineAppCoupon } from './lineRules'

/** The name with the marks of what made the dish cheaper: a card's coupon beside it, one of the app's where there is room. */
export function LineTitle({ item, badge }: { item: CartItem; badge: string }) {
  // Without an order usedPromotions is undefined, and both lookups get just that.
  const { usedPromotions } = tableOrder() ?? {}
  const cardTag = getPrimeCouponTagLabel(item, usedPromotions)
  const whetherAppcoupon = Boolean(getLineAppCoupon(item, usedPromotions))
  const characters = cartNameCharsForLayout(item.nameCn)
  // Only a card's tag can split the name, and only beyond the threshold: a name exactly as long as
  // the threshold stays whole.
  const tweLineCondition = Boolean(cardTag) && characters.length > TITLE_SINGLE_LINE_WITH_PRIME_THRESHOLD
  const { lineOne, lineTwe } = splitCartTitleSegments(
    characters,
    CART_TITLE_LINE_NUM_WITH_PRIME,
    tweLineCondition,
  )
  // Gets the text that stands before the card's tag on its row, since that text decides how much
  // room is left there.
  const hasOwnLine = getAppCouponForceOwnLine({
    whetherAppcoupon,
    hasPrimeOrVip: Boolean(cardTag),
    dishName: item.nameCn,
    nameTextBeforePrimeOnPrimeRow: computeNameTextBeforePrimeOnPrimeRow({
      tweLineCondition,
      lineOne,
      lineTwe,
    }),
  })
  // False without an app coupon, which React renders as nothing, so it can be placed below without
  // another check.
  const appTag = whetherAppcoupon && <Text style={styles.appTag}>APP专享</Text>
  // On a single row the name is cut to one line if the card's tag stands beside it and may wrap to
  // two if not. When split, the tag moves to the second row with the rest of the name.
  return (
    <View style={styles.title}>
      <View style={styles.row}>
        {badge !== '' && <Text style={styles.badge}>{badge}</Text>}
        <Text numberOfLines={cardTag ? 1 : 2} style={styles.name}>
          {lineOne.join('')}
        </Text>
        {!tweLineCondition && <QVPrimeCouponTag text={cardTag} />}
      </View>
      {tweLineCondition && (
        <View style={styles.row}>
          {lineTwe.length > 0 && (
            <Text numberOfLines={1} style={styles.name}>
              {lineTwe.join('')}
            </Text>
          )}
          <QVPrimeCouponTag text={cardTag} />
          {!hasOwnLine && appTag}
        </View>
      )}
      {hasOwnLine && <View style={styles.row}>{appTag}</View>}
    </View>
  )
}

/**
 * The name may shrink, so a long one is cut short and leaves the tags their width.
 */
const styles = StyleSheet.create({
  title: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(4) },
  name: { flexShrink: 1, fontSize: ypx(14), lineHeight: ypx(20), fontWeight: '500', color: colors.text },
  badge: {
    alignSelf: 'flex-start',
    marginTop: ypx(2.5),
    paddingHorizontal: ypx(3),
    borderRadius: ypx(3),
    overflow: 'hidden',
    fontSize: ypx(10),
    lineHeight: ypx(15),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  appTag: {
    paddingHorizontal: ypx(4),
    borderRadius: ypx(3),
    fontSize: ypx(10),
    lineHeight: ypx(16),
    color: colors.kitRed,
    backgroundColor: colors.brandPale,
  },
})
