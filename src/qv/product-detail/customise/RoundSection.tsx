import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface RoundSectionProps {
  title: string
  /** What the chosen option is like. */
  tip?: string
  /** Its options cost more, which a question mark explains. */
  explainsExtras?: boolean
  children: ReactNode
}

const explain = () => layoutService.toast('额外加料部分消费金额不参与任何优惠活动')

export function ExtrasHelp() {
  return (
    <Pressable role="button" aria-label="加料说明" style={styles.help} onPress={explain}>
      <Text style={styles.mark}>?</Text>
    </Pressable>
  )
}

/** One thing to choose: its title, and its options four to a line as far as their names let them. */
export function RoundSection({ title, tip, explainsExtras, children }: RoundSectionProps) {
  return (
    <View role="group" aria-label={title} style={styles.section}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {explainsExtras && <ExtrasHelp />}
        <Text numberOfLines={1} style={styles.tip}>
          {tip}
        </Text>
      </View>
      <View style={styles.options}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { paddingTop: rpx(32), paddingHorizontal: rpx(24) },
  head: { flexDirection: 'row', alignItems: 'center', gap: rpx(12), marginBottom: rpx(24) },
  title: { fontSize: rpx(30), fontWeight: '600', color: '#111111' },
  help: { margin: rpx(-20), padding: rpx(20) },
  mark: {
    width: rpx(28),
    height: rpx(28),
    borderWidth: rpx(2),
    borderColor: colors.textFaint,
    borderRadius: rpx(14),
    fontSize: rpx(20),
    lineHeight: rpx(24),
    textAlign: 'center',
    color: colors.textFaint,
  },
  tip: { flex: 1, fontSize: rpx(24), color: colors.textFaint },
  options: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    columnGap: rpx(20),
    rowGap: rpx(28),
  },
})
