/*
 * Gives the page's cards their common frame: a heading, an optional note at its right and whatever
 * content the caller puts below.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface CardProps {
  title: string
  /** Beside the title. */
  note?: string
  children: ReactNode
}

export const Card = ({ title, note, children }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
    {children}
  </View>
)

/**
 * The width of 686 less a padding of 24 on both sides leaves 638 for the content, exactly the
 * width of an `OptionRow`. Change these together.
 */
const styles = StyleSheet.create({
  card: {
    width: rpx(686),
    alignSelf: 'center',
    marginBottom: rpx(24),
    padding: rpx(24),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    marginBottom: rpx(20),
  },
  title: { fontSize: rpx(32), fontWeight: '600', color: colors.text },
  note: { fontSize: rpx(24), color: colors.textFaint },
})
