import { useEffect, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface PortionChipsProps {
  count: number
  chosen: number
  onChoose: (index: number) => void
}

const SCROLLED_WIDTH = rpx(150)

/** Which of several portions is being edited. */
export function PortionChips({ count, chosen, onChoose }: PortionChipsProps) {
  const row = useRef<ScrollView>(null)
  useEffect(() => row.current?.scrollTo({ x: Math.max(0, chosen - 1) * SCROLLED_WIDTH }), [chosen])
  if (count < 2) return null

  const width = count > 4 ? SCROLLED_WIDTH : rpx(count === 2 ? 600 : 750) / count
  const primary = ThemeColorManager.getPrimaryColor()
  const names = Array.from({ length: count }, (_, index) => `第${index + 1}份`)
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {names.map((name, index) => (
        <Pressable
          key={name}
          role="tab"
          aria-selected={index === chosen}
          style={[styles.place, { width }]}
          onPress={() => onChoose(index)}
        >
          <Text
            style={[
              styles.chip,
              index === chosen && [styles.chosen, { color: primary, borderColor: primary }],
            ]}
          >
            {name}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'center' },
  place: { paddingVertical: rpx(16), paddingHorizontal: rpx(12) },
  chip: {
    borderWidth: rpx(2),
    borderColor: colors.page,
    borderRadius: rpx(30),
    backgroundColor: colors.page,
    fontSize: rpx(26),
    lineHeight: rpx(56),
    textAlign: 'center',
    color: colors.text,
  },
  chosen: { backgroundColor: colors.surface, fontWeight: '500' },
})
