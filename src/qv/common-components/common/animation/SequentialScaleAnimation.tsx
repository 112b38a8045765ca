import { memo, useLayoutEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface SequentialScaleAnimationProps {
  textArr: { text: string; style?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle> }[]
  containerStyle?: StyleProp<ViewStyle>
  /** The texts grow in turn for ever. */
  circular?: boolean
  /** Before the first text, in every round. */
  delay?: number
  /** Of one text's growing and shrinking. */
  duration?: number
  animatedScale?: number
  animationCompleteCallback?: () => void
}

/** Texts in a row that grow for a moment, one after the other. */
export const SequentialScaleAnimation = memo(function SequentialScaleAnimation({
  textArr,
  containerStyle,
  circular = false,
  delay = 0,
  duration = 200,
  animatedScale = 1.2,
  animationCompleteCallback,
}: SequentialScaleAnimationProps) {
  const row = useRef<(View | null)[]>([])
  const latest = useLatest(animationCompleteCallback)
  const count = textArr.length

  useLayoutEffect(() => {
    const scale = (value: number, length: number) => ({
      look: { transform: `scale(${value})` },
      duration: length,
      easing: 'linear',
    })
    // Every text runs for the whole round, so that all keep step however often it is repeated.
    const stops = row.current.slice(0, count).map((text, index) =>
      playSteps(
        text,
        [
          scale(1, delay + index * duration),
          scale(animatedScale, duration / 2),
          scale(1, duration / 2),
          scale(1, (count - 1 - index) * duration),
        ],
        {
          isEndless: circular,
          onEnd: () => index === count - 1 && !circular && latest.current?.(),
        },
      ),
    )
    return () => {
      for (const stop of stops) stop()
    }
  }, [textArr.map(({ text }) => text).join('\n'), circular, delay, duration, animatedScale])

  return (
    <View style={[styles.row, containerStyle]}>
      {textArr.map(({ text, style, textStyle }, index) => (
        <View key={index} style={style}>
          <View
            ref={(view) => {
              row.current[index] = view
            }}
          >
            <Text style={[styles.text, textStyle]}>{text}</Text>
          </View>
        </View>
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  text: { fontSize: rpx(24), color: '#111' },
})
