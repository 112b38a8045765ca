import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ink } from '@/qv/common-components/business/bill/look'
import type { InvalidItem } from '@/qv/ordering/wire/cart'

const invalidReasonTexts: Record<number, string | undefined> = {
  154: '不售卖',
  155: '限购',
  156: '价格变动',
  157: '未达使用条件',
  172: '未达使用条件',
  173: '部分商品售罄',
  174: '不售卖',
  176: '优惠失效',
  177: '未达使用门槛',
  178: '优惠调整',
  189: '未达使用条件',
  716: '库存不足',
}

export function InvalidItemRow({ item }: { item: InvalidItem }) {
  return (
    <View style={styles.row}>
      <Text style={styles.name} numberOfLines={1}>
        {item.nameCN}
      </Text>
      <Text style={styles.quantity}>x {item.quantity}</Text>
      {/* The digits before the last three only name the call that found the fault. */}
      <Text style={styles.reason}>{invalidReasonTexts[item.invalidCode % 1000]}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: rpx(64) },
  name: { width: rpx(346), fontSize: rpx(28), color: ink.strong },
  quantity: { width: rpx(70), fontSize: rpx(28), color: ink.strong },
  reason: { flex: 1, textAlign: 'right', fontSize: rpx(24), color: colors.kitRed },
})
