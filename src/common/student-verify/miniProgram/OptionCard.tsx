import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type VerifyWay, WayPicture } from '@/common/student-verify/sheet/WayButton'

interface OptionCardProps {
  title: string
  /** Who vouches for it. */
  tag?: string
  tip: string
  way: VerifyWay
  width: number
  onClick: () => unknown
}

/** One way to verify inside a mini-program; the whole card can be tapped. */
export function OptionCard({ title, tag, tip, way, width, onClick }: OptionCardProps): ReactNode {
  return (
    <ThrottleButton accessibilityLabel={title} style={[styles.card, { width: rpx(width) }]} onClick={onClick}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {!!tag && <Text style={styles.tag}>{tag}</Text>}
      </View>
      <Text numberOfLines={1} style={styles.tip}>
        {tip}
      </Text>
      <WayPicture way={way} />
    </ThrottleButton>
  )
}

const styles = StyleSheet.create({
  card: {
    height: rpx(268),
    paddingTop: rpx(22),
    overflow: 'hidden',
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: rpx(8), paddingHorizontal: rpx(18) },
  title: { color: colors.text, fontSize: rpx(28), lineHeight: rpx(40), fontWeight: '500' },
  tag: {
    paddingHorizontal: rpx(8),
    color: colors.brand,
    fontSize: rpx(18),
    lineHeight: rpx(28),
    borderRadius: rpx(6),
    backgroundColor: colors.brandPale,
  },
  tip: {
    marginTop: rpx(6),
    marginBottom: 'auto',
    paddingHorizontal: rpx(18),
    color: colors.textFaint,
    fontSize: rpx(20),
    lineHeight: rpx(30),
  },
})
