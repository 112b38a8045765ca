/*
 * Draws one activity as a row to press: logo, up to three lines of words, and the phase. The phase
 * comes from phaseOf and decides the fading and the colour. A press hands the whole activity to
 * the caller's gotoPage.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { phaseOf } from '@/qv/bankActive/activityTimes'
import type { BankActivity } from '@/qv/bankActive/wire'

interface BankActivityItemProps {
  activeInfo: BankActivity
  gotoPage(activity: BankActivity): void
}

export function BankActivityItem({ activeInfo, gotoPage }: BankActivityItemProps) {
  const { bankName, bankLogo, title, offer, activityTime } = activeInfo
  // Taken from the clock at each render, so a row on screen changes only when it is rendered
  // again. With start 1000 and end 2000, both 1000 and 2000 still count as 进行中, while 2001 gives
  // 已结束. A missing time leaves that side open.
  const phase = phaseOf(activeInfo)
  // The label shown is also the value compared, so a new wording in phaseOf must be carried over
  // here and to the running style below.
  const isOver = phase === '已结束'
  return (
    <Pressable role="link" style={styles.item} onPress={() => gotoPage(activeInfo)}>
      <NetworkImage src={bankLogo} style={[styles.logo, isOver && styles.faded]} />
      <View style={[styles.words, isOver && styles.faded]}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.offer}>
          {[bankName, offer].filter(Boolean).join(' · ')}
        </Text>
        {!!activityTime && (
          <Text numberOfLines={1} style={styles.time}>
            {activityTime}
          </Text>
        )}
      </View>
      <Text style={[styles.phase, phase === '进行中' && styles.running]}>{phase}</Text>
      <Arrow direction="right" size={rpx(24)} color="#bbb" />
    </Pressable>
  )
}

/**
 * minHeight lets a row grow with its words. Their flex takes the width left over, so long titles
 * are cut before they push out the phase and the arrow.
 */
const styles = StyleSheet.create({
  item: {
    minHeight: rpx(160),
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: rpx(16),
    marginHorizontal: rpx(25),
    padding: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  logo: { width: rpx(88), height: rpx(88), borderRadius: rpx(44) },
  words: { flex: 1, marginHorizontal: rpx(20) },
  title: { fontSize: rpx(30), fontWeight: '500', color: colors.text },
  offer: { marginTop: rpx(6), fontSize: rpx(24), color: colors.brand },
  time: { marginTop: rpx(6), fontSize: rpx(22), color: colors.textFaint },
  phase: { marginRight: rpx(8), fontSize: rpx(22), color: colors.textFaint },
  running: { color: colors.brand },
  faded: { opacity: 0.5 },
})
