import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatPrice } from '@/common/cashier/formatPrice'
import { shared } from '@/common/cashier/parts/look'
import { getDeductionList } from './assets'
import type { PointsAsset } from './wire'

/** Under the points' row: what this payment takes of each kind. */
export function GatpayChildPay({
  assets,
  totalPayAmount,
}: {
  assets: PointsAsset[]
  totalPayAmount: number
}) {
  return (
    <View style={styles.block}>
      {assets.length > 0 &&
        getDeductionList(assets, totalPayAmount).map(({ name, balance }) => (
          <View key={name} style={[shared.row, styles.line]}>
            <Text style={styles.name}>{name}</Text>
            <Text style={styles.amount}>{formatPrice(balance)}</Text>
          </View>
        ))}
      <Text style={styles.note}>*将优先扣减吃货固定积分</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    marginTop: -ypx(8),
    paddingLeft: ypx(52),
    paddingRight: ypx(14),
    paddingBottom: ypx(14),
    gap: ypx(6),
  },
  line: {
    height: ypx(34),
    paddingHorizontal: ypx(10),
    justifyContent: 'space-between',
    borderRadius: ypx(6),
    backgroundColor: '#f7f7f7',
  },
  name: { color: colors.textSoft, fontSize: ypx(13) },
  amount: { color: colors.kitRed, fontSize: ypx(14), fontWeight: '600' },
  note: { color: colors.textFaint, fontSize: ypx(11) },
})
