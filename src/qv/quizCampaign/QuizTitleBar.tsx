/*
 * Lays two absolute layers over the top of a page: a dark gradient and, above it, a row with the
 * back button and the rule tag. Both take their height from the same area measures, and the props
 * pass straight on to the tag.
 */
import { StyleSheet, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { backPicture } from '@/common/marketing/pictures'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { QuizRuleTag, type QuizRuleTagProps } from './QuizRuleTag'

/** Keeps the clock and the way back readable when the page has been scrolled under them. */
const shade = [
  { offset: 0, color: 'rgba(0, 0, 0, 0.6)' },
  { offset: 1, color: 'rgba(0, 0, 0, 0)' },
]
const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/** Lies over the quiz: the way back, and the one to the rules. */
export function QuizTitleBar(rules: QuizRuleTagProps) {
  // The shade covers the status area as well, the bar begins below it: with top 44 and
  // titleBarHeight 48 the shade is 92 high and the bar reaches from 44 to 92.
  const { top, titleBarHeight } = getArea()
  return (
    <>
      <LinearGradient
        stops={shade}
        axis={downwards}
        style={[styles.shade, { height: top + titleBarHeight }]}
      />
      <View style={[styles.bar, { top, height: titleBarHeight }]}>
        <ThrottleButton accessibilityLabel="返回" style={styles.back} onClick={() => nav.navigateBack()}>
          <NetworkImage src={backPicture} needDefaultImage={false} style={styles.icon} />
        </ThrottleButton>
        <QuizRuleTag {...rules} style={styles.rules} />
      </View>
    </>
  )
}

/**
 * Shade and empty parts of the bar let touches through to the page beneath; only the bar's
 * children take them.
 */
const styles = StyleSheet.create({
  shade: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 199, pointerEvents: 'none' },
  bar: {
    position: 'absolute',
    right: 0,
    left: 0,
    zIndex: 200,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  back: { marginLeft: ypx(10) },
  icon: { width: ypx(28), height: ypx(28) },
  rules: {},
})
