/*
 * Tells the customer which discount applies and how many more dishes lead to the next one. It
 * takes the levels from the current selection and the saving from the price in the footer state.
 */
import { StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { getDiscountLevelData } from '@/qv/product-detail/meal/levels'
import type { MealState } from '@/qv/product-detail/meal/mealState'
import { nextLevelSaving } from '@/qv/product-detail/meal/price'

/** 80 per cent are "8折", 85 are "85折". */
const worded = (discount: number) => `${String(discount).replace(/^(\d)0$/, '$1')}折`

/** The discount that the count has earned, and the way to the next. */
export function MealPrompt({ state }: { state: MealState }) {
  // With 90 at three dishes and 80 at five, four chosen dishes read 已享9折，再选1件享8折. At five, next is
  // still the last level, as getDiscountLevelData falls back to it, so its count has to be
  // compared before more is promised.
  const { selectedCount, reached, next } = getDiscountLevelData(state)
  // Nothing is shown below the first level, or on a level without a discount.
  if (!reached?.discount) return null
  const saving = nextLevelSaving(state, state.footer.price)
  return (
    <Text numberOfLines={1} style={styles.prompt}>
      已享<Text style={styles.strong}>{worded(reached.discount)}</Text>
      {next && next.count > selectedCount ? (
        <>
          ，再选{next.count - selectedCount}件享<Text style={styles.strong}>{worded(next.discount)}</Text>
          {saving > 0 && `，可再省${separateLightPrice(saving)}元`}
        </>
      ) : (
        '，已是最高优惠'
      )}
    </Text>
  )
}

const styles = StyleSheet.create({
  prompt: {
    fontSize: rpx(24),
    lineHeight: rpx(56),
    textAlign: 'center',
    color: '#7A4A12',
    backgroundColor: '#FFF3D6',
  },
  strong: { fontWeight: '600', color: colors.kitRed },
})
