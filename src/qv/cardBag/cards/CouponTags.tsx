import { StyleSheet, Text, View } from 'react-native'
import { EMark } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { LeftTag } from '@/qv/cardBag/walletCoupon'

/** The small labels of a coupon card. */

export function CouponLeftTags({ leftTags }: { leftTags: LeftTag[] }) {
  if (leftTags.length === 0) return null
  return (
    <View style={styles.leftTags}>
      {leftTags.map((tag) => (
        <CouponLeftTagItem key={tag.type} {...tag} />
      ))}
    </View>
  )
}

function CouponLeftTagItem({ text, bgColor, textColor, bgColor1 }: LeftTag) {
  return (
    <View style={{ backgroundColor: bgColor1 }}>
      <View style={[styles.leftTag, { backgroundColor: bgColor }]}>
        <Text style={[styles.leftTagText, { color: textColor }]}>{text}</Text>
      </View>
    </View>
  )
}

interface ChannelBadgeProps {
  salesChannelName?: string
  isAvailable?: boolean
  isPrimeCoupon?: string
  primeCouponTagName?: string
}

/** Where the coupon was had, at the card's upper right corner; on a card holder's coupon, the card's name. */
export function CouponChannelBadge(badge: ChannelBadgeProps) {
  const { salesChannelName, isAvailable = true, isPrimeCoupon, primeCouponTagName = '' } = badge
  const text = isPrimeCoupon === 'YES' ? primeCouponTagName : salesChannelName
  if (!text) return null
  return (
    <View style={styles.badge}>
      <Text style={styles.badgeText}>{text}</Text>
      {!isAvailable && <View style={[StyleSheet.absoluteFill, styles.veil]} />}
    </View>
  )
}

/** The first `num` tags; all of them for 0. */
export function CouponTagList({ tags = [], num = 3 }: { tags?: string[]; num?: number }) {
  if (tags.length === 0) return null
  return (
    <View style={styles.chips}>
      {tags.slice(0, num || undefined).map((tag) => (
        <View key={tag} style={styles.chip}>
          <Text numberOfLines={1} style={styles.chipText}>
            {tag}
          </Text>
        </View>
      ))}
    </View>
  )
}

/** Why a coupon cannot be used now. */
export function UnavailableReason({ title, reson }: { title?: string; reson: string }) {
  return (
    <View style={styles.reason}>
      <View style={styles.mark}>
        <EMark size={22} />
      </View>
      <Text style={styles.reasonText}>
        <Text style={styles.reasonTitle}>{title || '不可用原因'}</Text>
        {'  '}
        {reson}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  leftTags: { position: 'absolute', top: 0, left: 0, flexDirection: 'row', height: ypx(16) },
  leftTag: {
    height: ypx(16),
    paddingHorizontal: ypx(4),
    borderBottomRightRadius: ypx(8),
    justifyContent: 'center',
  },
  leftTagText: { fontSize: ypx(11), lineHeight: ypx(16) },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    height: ypx(16),
    paddingHorizontal: ypx(8),
    borderTopRightRadius: ypx(8),
    borderBottomLeftRadius: ypx(8),
    overflow: 'hidden',
    backgroundColor: '#f1d495',
  },
  badgeText: { fontSize: ypx(11), lineHeight: ypx(16), color: '#462800' },
  veil: { backgroundColor: 'rgba(255, 255, 255, 0.6)' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: ypx(4) },
  chip: {
    height: ypx(16),
    maxWidth: ypx(106),
    marginTop: ypx(5),
    paddingHorizontal: ypx(4),
    borderWidth: 1.2,
    borderColor: '#febdbd',
    borderRadius: ypx(3),
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  chipText: { fontSize: ypx(10), fontWeight: '500', color: '#d64a4a' },
  reason: {
    flexDirection: 'row',
    marginHorizontal: ypx(12),
    marginBottom: ypx(10),
    padding: ypx(6),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#e4e4e4',
    borderRadius: ypx(2),
    backgroundColor: '#f8f8f8',
  },
  mark: { width: ypx(15), paddingTop: ypx(2) },
  reasonText: { flex: 1, fontSize: ypx(10), lineHeight: ypx(15), color: '#888' },
  reasonTitle: { fontWeight: '500', color: colors.kitRed },
})
