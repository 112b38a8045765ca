import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { pinnedAt } from '@/platform/components/sectioned-list/pinnedAt'
import { elementOf } from '@/platform/element'

interface TopContentProps {
  /** So much of it lies behind the title, and so much below. */
  covered: number
  height: number
  /** Hides the products that pass behind a title that can be seen through. */
  backdrop?: ViewStyle
  bar: ReactNode
  isHold: boolean
  onHeight(height: number): void
  children: ReactNode
}

/** The page's own content and the filter bar. They scroll with the list itself, so they never lag behind it. */
export function TopContent({ covered, height, backdrop, bar, isHold, onHeight, children }: TopContentProps) {
  const content = useRef<View>(null)
  // Known at once where the page has put another top on the list; the layout event comes some frames later.
  useLayoutEffect(() => {
    const whole = elementOf(content.current)?.offsetHeight
    if (whole) onHeight(Math.max(0, whole - covered))
  }, [covered, onHeight])
  return (
    <>
      {backdrop && (
        <View style={[styles.backdrop, pinnedAt(0), backdrop, { marginBottom: -Number(backdrop.height) }]} />
      )}
      <View
        ref={content}
        style={[styles.raised, pinnedAt(-height), { minHeight: covered }]}
        // A page that is out of sight has no size at all.
        onLayout={({ nativeEvent: { layout } }) =>
          layout.width > 0 && onHeight(Math.max(0, layout.height - covered))
        }
      >
        {children}
      </View>
      <View style={[styles.raised, pinnedAt(covered)]}>
        {bar}
        {isHold && <LinearGradient axis={downward} stops={shadow} style={styles.shadow} />}
      </View>
    </>
  )
}

const downward = { x2: 0, y2: 1 }
const shadow = [
  { offset: 0, color: '#ddd', opacity: 1 },
  { offset: 1, color: colors.surface, opacity: 0.2 },
]

const styles = StyleSheet.create({
  backdrop: { zIndex: 1, pointerEvents: 'none' },
  raised: { zIndex: 2, backgroundColor: colors.surface },
  shadow: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    height: 4,
    opacity: 0.6,
    pointerEvents: 'none',
  },
})
