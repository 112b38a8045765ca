import { memo, useLayoutEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'
import { playSteps } from '@/platform/motion'

interface NumberScrollAnimationProps {
  /** The figures that the columns end on, one for each. */
  end: number | string
  /** Off: the columns end on characters of any kind. */
  isPureNumber?: boolean
  duration?: number
  /** Control points of the rolling's easing. */
  bezier?: readonly [number, number, number, number]
  /** The rolled figures give way to a plain text. */
  isShowFinished?: boolean
  className?: string
  'ex-class'?: string
  style?: StyleProp<TextStyle>
}

const digits = '0123456789'

/** Two rounds of digits before the row that a column ends on, and one after it, which the easing looks at. */
function rowsTo(figure: string, isPureNumber: boolean): { rows: string[]; last: number } {
  const isDigit = isPureNumber && digits.includes(figure)
  return isDigit
    ? { rows: [...digits.repeat(3), '0'], last: 20 + Number(figure) }
    : { rows: [...digits.repeat(2), figure, ' '], last: 20 }
}

/** Figures that roll to their value, like those of a slot machine. */
export const NumberScrollAnimation = memo(function NumberScrollAnimation({
  end,
  isPureNumber = true,
  duration = 3000,
  bezier = [0.3, 0.75, 0.68, 1.05],
  isShowFinished = false,
  className = '',
  'ex-class': exClass = '',
  style,
}: NumberScrollAnimationProps) {
  const figures = [...String(end)]
  const columns = useRef<(View | null)[]>([])
  const [finished, setFinished] = useState<typeof end>()

  useLayoutEffect(() => {
    setFinished(undefined)
    const stops = columns.current.slice(0, figures.length).map((view, index) => {
      const { rows, last } = rowsTo(figures[index], isPureNumber)
      const to = (row: number, time: number) => ({
        look: { transform: `translateY(${(-100 * row) / rows.length}%)` },
        duration: time,
        easing: `cubic-bezier(${bezier})`,
      })
      const onEnd = () => index === figures.length - 1 && setFinished(end)
      return playSteps(view, [to(0, 0), to(last, duration)], { delay: 10 * index, onEnd })
    })
    return () => {
      for (const stop of stops) stop()
    }
  }, [end, isPureNumber])

  const textStyle = [classStyles(`${className} ${exClass}`), style]
  return (
    <View role="img" aria-label={String(end)} style={styles.window}>
      {isShowFinished && finished === end ? (
        <Text style={textStyle}>{end}</Text>
      ) : (
        figures.map((figure, index) => (
          <View key={index}>
            <Text style={[textStyle, styles.placeholder]}>{figure}</Text>
            <View
              ref={(view) => {
                columns.current[index] = view
              }}
              style={styles.column}
            >
              {rowsTo(figure, isPureNumber).rows.map((item, row) => (
                <Text key={row} style={textStyle}>
                  {item}
                </Text>
              ))}
            </View>
          </View>
        ))
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  // Room for figures that lean over to the right.
  window: { flexDirection: 'row', paddingRight: rpx(12), marginRight: rpx(-12), overflow: 'hidden' },
  placeholder: { opacity: 0 },
  column: { position: 'absolute', top: 0, left: 0 },
})
