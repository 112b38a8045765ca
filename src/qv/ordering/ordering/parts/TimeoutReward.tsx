import { Image, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { Unfolding } from '@/platform/components/Unfolding'
import { look } from '@/qv/common-components/business/bill/look'
import mark from '@/qv/ordering/ordering/pictures/mark.svg'

/** What the store gives when the food is late. */
export function TimeoutReward() {
  const { campaignName, detailDescription } = useAppSelector((state) => state.cart_data.timeoutRewardInfo)
  if (!campaignName) return null
  return (
    <Unfolding>
      <View style={[look.row, styles.strip]}>
        <Image source={{ uri: mark }} style={styles.mark} />
        <Text style={styles.name}>{campaignName}</Text>
        <Text style={[look.note, styles.detail]}>{detailDescription}</Text>
      </View>
    </Unfolding>
  )
}

const styles = StyleSheet.create({
  strip: {
    gap: rpx(8),
    marginBottom: rpx(24),
    padding: rpx(14),
    borderRadius: rpx(12),
    backgroundColor: '#FFF6F4',
  },
  mark: { width: rpx(26), height: rpx(26) },
  name: { fontSize: rpx(22), fontWeight: '500', color: colors.kitRed },
  detail: { flex: 1, fontSize: rpx(20) },
})
