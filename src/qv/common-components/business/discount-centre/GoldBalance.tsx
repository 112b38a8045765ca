import { StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** Stands above the coupons that cost V-gold. */
export const GoldBalance = ({ balance }: { balance?: number }) => (
  <Text style={styles.balance}>
    我的V金 <Text style={styles.gold}>{balance}</Text>
  </Text>
)

const styles = StyleSheet.create({
  balance: { marginTop: rpx(16), marginHorizontal: rpx(32), fontSize: rpx(24), color: colors.textSoft },
  gold: { fontSize: rpx(36), fontWeight: '600', color: colors.kitRed },
})
