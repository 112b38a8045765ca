import { type LayoutChangeEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { TicketIcon } from '@/qv/common-components/common/icons/drawings'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { countCoupons } from '@/qv/ordering/menu/cart/cartRules'

/** The entry grows with its count and pushes the cart picture along, at which added products are aimed. */
function getCouponCenterWidth({ nativeEvent: { layout } }: LayoutChangeEvent) {
  if (layout.width > 0) DataControl.setValues('couponCenterWidth', layout.width)
}

export function CouponEntry({ color, onPress }: { color: string; onPress(): void }) {
  const count = useAppSelector((state) => countCoupons(state.cart_data.couponInfo.coupons))
  return (
    <Pressable
      accessibilityRole="button"
      style={styles.entry}
      onLayout={getCouponCenterWidth}
      onPress={onPress}
    >
      <View style={styles.content}>
        <TicketIcon size={46} color={color} />
        <Text style={styles.text}>{count > 0 ? `${count}张券` : '优惠券'}</Text>
      </View>
      <View style={styles.divider} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  content: { alignItems: 'center', minWidth: rpx(108), paddingLeft: rpx(20), paddingRight: rpx(16) },
  text: { fontSize: rpx(22), lineHeight: rpx(28), color: colors.text },
  divider: { width: 1, height: rpx(56), marginRight: rpx(16), backgroundColor: colors.line },
})
