/*
 * Draws one clipped view per computed shape and, if there is a cutout colour, a notch on its left
 * and right edge.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { createProceduralHighlightShapes, type HighlightOptions } from './highlightShapes'

/** Lights the new coupons up, each in the shape of a ticket. */
export const ProceduralHighlight = memo(function ProceduralHighlight(options: HighlightOptions) {
  return createProceduralHighlightShapes(options).map((shape) => {
    const { id, x, y, width, height, fillColor, cornerRadius, cutoutColor, notchRadius, notchTop } = shape
    // A notch is a full circle centred on the edge of the ticket. With a radius of 6 it is 12 wide
    // and starts at -6, so the ticket's hidden overflow cuts off the outer half and a half circle
    // of 6 remains.
    const notch = {
      top: notchTop,
      width: 2 * notchRadius,
      height: 2 * notchRadius,
      borderRadius: notchRadius,
      backgroundColor: cutoutColor ?? undefined,
    }
    return (
      <View
        key={id}
        style={[
          styles.shape,
          { left: x, top: y, width, height, borderRadius: cornerRadius, backgroundColor: fillColor },
        ]}
      >
        {cutoutColor && <View style={[styles.notch, notch, { left: -notchRadius }]} />}
        {cutoutColor && <View style={[styles.notch, notch, { right: -notchRadius }]} />}
      </View>
    )
  })
})

const styles = StyleSheet.create({
  shape: { position: 'absolute', overflow: 'hidden' },
  notch: { position: 'absolute' },
})
