import { StyleSheet, Text, View } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { formatPrice } from '@/common/cashier/formatPrice'
import type { RechargeProduct } from '@/common/cashier/recharge/wire'
import { FactRow, invoiceHint } from './FactRow'

export function RechargeGoodsList({ productInfo }: { productInfo: RechargeProduct }) {
  const { name, price, originalPrice = 0 } = productInfo
  return (
    <View>
      <FactRow label="商品名称">{name}</FactRow>
      <FactRow label="商品数量">
        <Text>x1</Text>
      </FactRow>
      <FactRow label="商品优惠">
        {formatPrice(price, '¥')}
        {originalPrice > 0 && ' '}
        {originalPrice > 0 && <Text style={styles.struck}>{formatPrice(originalPrice, '¥')}</Text>}
      </FactRow>
      <FactRow label="实付金额">
        <Text>合计 </Text>
        <Text style={styles.total}>{formatPrice(price, '¥')}</Text>
      </FactRow>
      <FactRow label="发票">{invoiceHint}</FactRow>
    </View>
  )
}

const styles = StyleSheet.create({
  struck: { color: colors.textFaint, textDecorationLine: 'line-through' },
  total: { color: colors.kitRed, fontWeight: '600' },
})
