/*
 * Draws a scrolling row of chips and moves a pressed one towards the middle of the screen. Each
 * chip reports its layout as it is placed, and the press handler later reads that layout to work
 * out the scroll offset. The highlight comes from `current` alone, so a change made by the parent
 * recolours the row but does not scroll it.
 */
import { useRef } from 'react'
import { type LayoutRectangle, ScrollView, StyleSheet } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { TextButton } from './TextButton'

interface SecondTabsProps {
  tabs: { txt: string; icon?: string }[]
  current?: number
  onPress(index: number): void
}

/** The kinds of store, in a row that brings the chosen one to its middle. */
export function SecondTabs({ tabs, current, onPress }: SecondTabsProps) {
  const row = useRef<ScrollView>(null)
  // Kept in a ref, by tab index, because a new measurement needs no new render.
  const secondTabsButtonLayouts = useRef<LayoutRectangle[]>([])

  function scrollSecondTabToCenter(index: number) {
    const layout = secondTabsButtonLayouts.current[index]
    // For a screen 375 wide, a chip at 300 with a width of 80 scrolls to 300 + 40 - 187.5 = 152.5.
    // Chips near the start would give a negative offset, which is held at 0. A chip not yet
    // measured is not scrolled to.
    if (layout) row.current?.scrollTo({ x: Math.max(0, layout.x + layout.width / 2 - screen.width / 2) })
  }

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.band}
      contentContainerStyle={styles.row}
    >
      {tabs.map(({ txt, icon }, index) => (
        <TextButton
          key={`${index} ${txt}`}
          title={txt}
          icon={icon}
          active={index === current}
          onLayout={({ nativeEvent }) => {
            secondTabsButtonLayouts.current[index] = nativeEvent.layout
          }}
          onPress={() => {
            onPress(index)
            scrollSecondTabToCenter(index)
          }}
        />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  band: { flexGrow: 0, flexShrink: 0 },
  row: { gap: ypx(8), paddingHorizontal: ypx(16), paddingBottom: ypx(10) },
})
