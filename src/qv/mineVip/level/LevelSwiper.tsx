/*
 * Shows the level names as a row of tabs that slides under a fixed window until the chosen one is
 * in the middle. It keeps no state: a press reports the level, and the row moves when the parent
 * passes that level back.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { transition } from '@/platform/motion'
import type { LevelStep } from '@/qv/mineVip/wire'
import { levelToneOf } from './levelTones'

interface LevelSwiperProps {
  levels: LevelStep[]
  level: number
  onChange: (level: number) => void
}

/**
 * With these widths the window shows the chosen item whole and 75 units of its neighbour on either
 * side.
 */
const [windowWidth, itemWidth] = [250, 100]

/** The names of the levels side by side, the one that is looked at in the middle. */
export function LevelSwiper({ levels, level, onChange }: LevelSwiperProps) {
  // An unknown level gives -1 and is treated as the first place.
  const place = Math.max(
    0,
    levels.findIndex((each) => each.level === level),
  )
  const { name: color, ink } = levelToneOf(level)
  // The first part centres an item, the second moves the row back by the items before it. Place 0
  // gives 75; place 2 gives 75 - 200 = -125, so the item that starts at 200 appears at 75.
  const shift = (windowWidth - itemWidth) / 2 - place * itemWidth
  // The line below the window has its notch at 100 of 200, the middle, so it points at the chosen
  // name without moving.
  return (
    <View style={styles.strip}>
      <View style={styles.window}>
        <View role="tablist" style={[styles.row, { transform: [{ translateX: ypx(shift) }] }]}>
          {levels.map((each) => {
            const isChosen = each.level === level
            // A score of 0 counts as none: level 1 then shows that signing up is enough, and other
            // levels yield false, which React draws as nothing.
            return (
              <Pressable
                key={each.level}
                role="tab"
                aria-selected={isChosen}
                aria-label={each.name}
                onPress={() => onChange(each.level)}
                style={styles.item}
              >
                <Text style={[styles.name, { color: isChosen ? ink : color }, isChosen && styles.chosen]}>
                  {each.name}
                </Text>
                <Text style={[styles.hint, { color }]}>
                  {each.score ? `累计${each.score}` : each.level === 1 && '注册即享'}
                </Text>
              </Pressable>
            )
          })}
        </View>
      </View>
      <Svg width={ypx(200)} height={ypx(6)} viewBox="0 0 200 6" fill="none" stroke={color} strokeWidth={1}>
        <path d="M0 5.500H94L100 0.500L106 5.500H200" />
      </Svg>
    </View>
  )
}

/**
 * The transition on the transform makes the row glide to its new shift in place of jumping.
 */
const styles = StyleSheet.create({
  strip: { alignItems: 'center' },
  window: { width: ypx(windowWidth), height: ypx(40), overflow: 'hidden' },
  row: { flexDirection: 'row', ...transition('transform', 260) },
  item: { width: ypx(itemWidth), height: ypx(40), alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: ypx(12) },
  chosen: { fontSize: ypx(16), fontWeight: '700' },
  hint: { marginTop: ypx(2), fontSize: ypx(9) },
})
