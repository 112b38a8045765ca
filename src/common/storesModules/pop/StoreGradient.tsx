/*
 * Paints a horizontal two-colour gradient as an absolutely filled SVG; buttons render it before
 * their label, so that the label lies on top.
 */
import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

/** Fills the button that it stands in. */
export function StoreGradient({ stop: [left, right] = ['#FF6E6F', '#DD1A21'] }: { stop?: [string, string] }) {
  // The rect finds its gradient through this id. A fixed one could clash when several buttons
  // share a document.
  const id = useId()
  return (
    <View style={[StyleSheet.absoluteFill, styles.fill]}>
      <Svg width="100%" height="100%">
        <linearGradient id={id}>
          <stop offset={0} stopColor={left} stopOpacity={0.8} />
          <stop offset={1} stopColor={right} />
        </linearGradient>
        <rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { borderRadius: ypx(6), overflow: 'hidden' } })
