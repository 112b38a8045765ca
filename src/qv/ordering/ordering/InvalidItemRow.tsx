import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ink } from '@/qv/common-components/business/bill/look'
import { outcomeOf } from '@/qv/ordering/state/cart/invalidItems'
import type { InvalidItem } from '@/qv/ordering/wire/cart'

export function InvalidItemRow({ item }: { item: InvalidItem }) {
  return (
    <View style={styles.row}>
      <Text style={styles.name} numberOfLines={1}>
        {item.nameCN}
      </Text>
      <Text style={styles.quantity}>x {item.quantity}</Text>
      <Text style={styles.reason}>{outcomeOf(item)?.text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: rpx(64) },
  name: { width: rpx(346), fontSize: rpx(28), color: ink.strong },
  quantity: { width: rpx(70), fontSize: rpx(28), color: ink.strong },
  reason: { flex: 1, textAlign: 'right', fontSize: rpx(24), color: colors.kitRed },
})
