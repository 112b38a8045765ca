/*
 * Paints a two-colour gradient as an absolutely placed layer, which covers its parent and takes no
 * room in the layout. Without props it is opaque and runs between two reds.
 */
import { StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { LinearGradient } from '@/platform/components/LinearGradient'

/** Fills what it stands in, from left to right. The radii are design units. */
export function DetailGradientFill({
  startColor = '#FF7A65',
  endColor = '#FF4647',
  startOpacity = '1',
  endOpacity = '1',
  borderTopRadius = 16,
  borderBottomRadius = 16,
}) {
  // One radius serves both top corners, the other both bottom ones.
  const [top, bottom] = [ypx(borderTopRadius), ypx(borderBottomRadius)]
  return (
    <LinearGradient
      stops={[
        { offset: 0, color: startColor, opacity: startOpacity },
        { offset: 1, color: endColor, opacity: endOpacity },
      ]}
      style={[
        StyleSheet.absoluteFill,
        { borderTopLeftRadius: top, borderTopRightRadius: top },
        { borderBottomLeftRadius: bottom, borderBottomRightRadius: bottom },
      ]}
    />
  )
}
