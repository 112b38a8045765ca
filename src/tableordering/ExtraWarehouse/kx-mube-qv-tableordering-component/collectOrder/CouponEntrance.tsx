import { showGodDiscountCenter } from '@table/state/bankCoupon'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/** Leads from the suggestions to the god coupons that the order can have by now. */
export function CouponEntrance() {
  const count = useAppSelector(
    ({ coupon }) =>
      coupon.godCouponList.filter(({ promotion, used }) => promotion?.available && !used).length,
  )
  if (count === 0) return null
  return (
    <Pressable role="button" style={styles.row} onPress={() => store.dispatch(showGodDiscountCenter(true))}>
      <Text style={styles.text}>可用神券</Text>
      <Text style={[styles.text, styles.count]}>{count}</Text>
      <Text style={styles.text}>张</Text>
      <View style={styles.icon}>
        <QVIcon type="arrow-right" size={23} color="#111111" />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: ypx(6) },
  text: { fontSize: ypx(13), fontWeight: '600', color: '#111111' },
  count: { minWidth: ypx(13), textAlign: 'center', color: colors.kitRed },
  icon: { marginLeft: ypx(9) },
})
