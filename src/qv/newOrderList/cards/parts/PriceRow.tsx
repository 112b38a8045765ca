import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import type { OrderEntry } from '@/qv/newOrderList/wire'

const badges: Record<string, { name: string; color: string; backgroundImage: string } | undefined> = {
  3: { name: '白金会员', color: '#4a5670', backgroundImage: 'linear-gradient(to right, #eef1f7, #d3daea)' },
  4: { name: '黑金会员', color: '#f3d9a4', backgroundImage: 'linear-gradient(to right, #4a4540, #24211e)' },
}

const withoutBadge = ['已取消', '待支付', '订单已取消']

interface PriceRowProps extends Pick<OrderEntry, 'memberLevel' | 'statusName' | 'totalFee' | 'amountDue'> {
  /** Members of the two top levels are shown theirs. */
  hasBadge?: boolean
}

export function PriceRow({
  hasBadge,
  memberLevel = '',
  statusName = '',
  totalFee,
  amountDue,
}: PriceRowProps) {
  const badge = hasBadge && !withoutBadge.includes(statusName) && badges[memberLevel]
  return (
    <View style={styles.row}>
      {badge && (
        <View style={[styles.badge, { backgroundImage: badge.backgroundImage }]}>
          <Text style={[styles.badgeName, { color: badge.color }]}>{badge.name}</Text>
        </View>
      )}
      {typeof totalFee === 'number' && totalFee >= 0 && (
        <Text style={styles.total}>
          合计：¥<Text style={styles.amount}>{yuan(totalFee)}</Text>
          {amountDue ? `，还需支付 ¥${yuan(amountDue)}` : undefined}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  badge: { paddingHorizontal: rpx(14), borderRadius: rpx(17), borderBottomLeftRadius: rpx(4) },
  badgeName: { fontSize: rpx(20), fontWeight: '500', lineHeight: rpx(34) },
  total: { marginLeft: 'auto', color: colors.text, fontSize: rpx(24) },
  amount: { fontSize: rpx(34), fontWeight: 'bold' },
})
