import type { TipPart } from '@table/state/offers/tipTemplate'
import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { playSteps } from '@/platform/motion'

const jump = [1, 1.5, 1, 1.3, 1, 1.2, 1].map((scale) => ({
  look: { transform: `scale(${scale})` },
  duration: 100,
  easing: 'linear',
}))

interface CollectOrderTabTextProps {
  tabTextInner: TipPart[]
  /** The text jumps each time that this rises. */
  jumps: number
}

export function CollectOrderTabText({ tabTextInner, jumps }: CollectOrderTabTextProps) {
  const line = useRef<View>(null)
  useLayoutEffect(() => {
    if (jumps > 0) playSteps(line.current, jump)
  }, [jumps])
  return (
    <View ref={line}>
      <Text numberOfLines={1} style={styles.text}>
        {tabTextInner.map(({ content, type, bold }, place) => (
          <Text key={place} style={bold ? styles.bold : type === 'number' && styles.number}>
            {content}
          </Text>
        ))}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  text: { fontSize: ypx(12), color: colors.textSoft },
  bold: { fontWeight: '500', color: '#111111' },
  number: { color: colors.kitRed },
})
