import { useLayoutEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { elementOf } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'

interface RollingProps {
  /** Digits roll; a point or a sign between them stands still. */
  text: string
  style: StyleProp<TextStyle>
}

const duration = 1000
/** Each column runs through the digits so many times. */
const speed = 3

function Column({ digit, place, style }: { digit: number; place: number; style: RollingProps['style'] }) {
  const strip = useRef<View>(null)
  const count = 10 * speed
  useLayoutEffect(() => {
    if (!wantsMotion()) return
    const rolling = elementOf(strip.current)?.animate?.(
      [
        { opacity: 0, transform: `translateY(${100 - 100 / count}%)` },
        { opacity: 1, offset: 0.15 },
        { transform: 'none' },
      ],
      {
        delay: 30 * place,
        duration: duration + 70 * place,
        easing: 'cubic-bezier(0.3, 0.75, 0.68, 1.05)',
        fill: 'backwards',
      },
    )
    return () => rolling?.cancel()
  }, [place, count])
  return (
    <View style={styles.window}>
      <Text style={[style, styles.measure]}>{digit}</Text>
      <View ref={strip} style={styles.strip}>
        <Text style={style}>
          {Array.from({ length: count }, (_, row) => (digit + 1 + row) % 10).join('\n')}
        </Text>
      </View>
    </View>
  )
}

/** An amount that rolls in like a counter's wheels. */
export function CashierRollingNumber({ text, style }: RollingProps) {
  return (
    <View role="img" aria-label={text} style={styles.number}>
      {[...text].map((sign, place) =>
        /\d/.test(sign) ? (
          <Column key={`${place}${sign}`} digit={Number(sign)} place={place} style={style} />
        ) : (
          <Text key={`${place}${sign}`} style={style}>
            {sign}
          </Text>
        ),
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  number: { flexDirection: 'row' },
  window: { overflow: 'hidden' },
  measure: { opacity: 0 },
  strip: { position: 'absolute', bottom: 0 },
})
