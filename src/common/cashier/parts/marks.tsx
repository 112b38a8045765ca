/*
 * Draws the small signs used in the payment rows as vectors or plain views. They keep no state:
 * the caller passes in whether they are on, and sizes go through ypx so that they scale with the
 * text around them.
 */
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { transition } from '@/platform/motion'

/** Drawings only: the row that holds them takes the tap and says their state. */

export function CheckMark({ checked, size = 20 }: { checked: boolean; size?: number }) {
  // The radius of 9.1 plus half the stroke comes to 9.7, which stays inside the 20-unit box, so
  // the edge is not cut off.
  return (
    <Svg width={ypx(size)} height={ypx(size)} viewBox="0 0 20 20" fill="none">
      <circle
        cx={10}
        cy={10}
        r={9.1}
        fill={checked ? colors.kitRed : 'none'}
        stroke={checked ? colors.kitRed : '#ccc'}
        strokeWidth={1.2}
      />
      {checked && (
        <path
          d="m5.6 10.2 3 3 5.8-6"
          stroke="#fff"
          strokeWidth={1.8}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </Svg>
  )
}

export function SwitchMark({ checked }: { checked: boolean }) {
  return (
    <View style={[styles.track, checked && styles.trackOn]}>
      <View style={[styles.knob, checked && styles.knobOn]} />
    </View>
  )
}

export function QuestionMark({ size }: { size: number }) {
  // The dot of the question mark is a line only 0.1 long; the round line ends make it visible.
  return (
    <Svg
      width={ypx(size)}
      height={ypx(size)}
      viewBox="0 0 16 16"
      fill="none"
      stroke={colors.textFaint}
      strokeWidth={1.2}
      strokeLinecap="round"
    >
      <circle cx={8} cy={8} r={7.2} />
      <path d="M5.9 6.2A2.1 2.1 0 1 1 8 8.3v1M8 11.6v.1" />
    </Svg>
  )
}

/**
 * The knob travels exactly the free width: track 40 less padding 2 on both sides less knob 16
 * leaves 20. Change one of these and the shift must follow. Colour and movement share the same
 * duration, so they finish together.
 */
const styles = StyleSheet.create({
  track: {
    width: ypx(40),
    height: ypx(20),
    padding: ypx(2),
    borderRadius: ypx(10),
    backgroundColor: '#dddddd',
    ...transition('background-color', 160),
  },
  trackOn: { backgroundColor: colors.kitRed },
  knob: {
    width: ypx(16),
    height: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
    ...transition('transform', 160),
  },
  knobOn: { transform: [{ translateX: ypx(20) }] },
})
