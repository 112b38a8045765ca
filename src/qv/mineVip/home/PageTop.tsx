import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useMineHome } from '@/qv/mineVip/state'
import { toneOf } from '@/qv/mineVip/tones'
import { LevelComponent } from './LevelComponent'

const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/** How far the explanation lies over the card's lower edge, by level, in points. */
const overlaps = [40, 34, 34, 11, 11]

/** The member's level on the light of its colour, with a bar that explains it. */
export function PageTop() {
  const { level, description } = useMineHome('levelState')
  const { glow } = toneOf(level)
  const overlap = overlaps[level] ?? 40
  const open = useOneAtATime(() => nav.navigateTo('@/qv/mineVip/level'))
  const stops = [
    { offset: 0, color: glow },
    { offset: 1, color: colors.page },
  ]
  return (
    <View style={styles.block}>
      <LinearGradient stops={stops} axis={downwards} style={StyleSheet.absoluteFill} />
      <View style={{ paddingTop: getArea().top + ypx(44) }}>
        <LevelComponent overlap={overlap} />
        <Pressable
          role="link"
          aria-label="查看等级权益"
          onPress={open}
          style={[styles.bar, { marginTop: ypx(-overlap) }]}
        >
          <Text numberOfLines={1} style={styles.words}>
            {description || '不同等级，享不同权益'}
          </Text>
          <View style={styles.pill}>
            <Text style={styles.pillText}>等级权益</Text>
            <View style={styles.arrow}>
              <Arrow size={8} lineWidth={14} color={colors.brand} />
            </View>
          </View>
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { width: '100%' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    width: ypx(335),
    height: ypx(40),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(10),
    backgroundColor: colors.surface,
  },
  words: { flex: 1, fontSize: ypx(12), color: colors.textSoft },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(18),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(9),
    backgroundColor: colors.brandPale,
  },
  pillText: { fontSize: ypx(10), color: colors.brand },
  arrow: { transform: [{ rotate: '180deg' }] },
})
