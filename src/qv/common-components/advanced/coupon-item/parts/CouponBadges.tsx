import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type CouponItemProps, isOffer } from '@/qv/common-components/advanced/coupon-item/couponItemProps'

export function CouponBadges(card: CouponItemProps) {
  const { appCouponTag, salesChannelName, disable } = card
  const status = !appCouponTag && (card.issueTime || !isOffer(card)) && card.statusTagText
  const faded = disable && styles.faded
  if (!appCouponTag && !status && !salesChannelName && !card.isExpanded) return null
  return (
    <View style={styles.row}>
      {!!appCouponTag && (
        <NetworkImage
          src={appCouponTag}
          needDefaultImage={false}
          mode="heightFix"
          style={[styles.app, faded]}
        />
      )}
      {!!status && (
        <Text style={[styles.badge, styles.status, status === '新' && styles.fresh, faded]}>{status}</Text>
      )}
      {!!salesChannelName && <Text style={[styles.badge, styles.channel, faded]}>{salesChannelName}</Text>}
      {card.isExpanded && <Text style={[styles.badge, styles.expanded]}>已膨胀</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { position: 'absolute', top: 0, left: 0, right: 0, flexDirection: 'row', pointerEvents: 'none' },
  faded: { opacity: 0.3 },
  app: { height: rpx(32) },
  badge: { paddingHorizontal: rpx(14), fontSize: rpx(20), lineHeight: rpx(32), color: colors.surface },
  status: { borderTopLeftRadius: rpx(16), borderBottomRightRadius: rpx(16), backgroundColor: colors.kitRed },
  fresh: { backgroundColor: '#FFDFDF', color: colors.kitRed },
  channel: {
    marginLeft: 'auto',
    borderTopRightRadius: rpx(16),
    borderBottomLeftRadius: rpx(16),
    backgroundColor: '#F1D495',
    color: '#462800',
  },
  expanded: {
    position: 'absolute',
    top: rpx(40),
    right: 0,
    borderTopLeftRadius: rpx(16),
    borderBottomLeftRadius: rpx(16),
    backgroundColor: '#FF6148',
  },
})
