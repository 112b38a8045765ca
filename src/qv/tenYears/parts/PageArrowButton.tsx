/*
 * Draws the arrow picture centred at the bottom of a page, or nothing when there is no picture.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'

interface PageArrowButtonProps {
  buttonImage?: string
  imageStyle?: StyleProp<ViewStyle>
  className?: string
}

/** The sign at the bottom of a page that another one follows. */
export function PageArrowButton({ buttonImage, imageStyle, className }: PageArrowButtonProps) {
  if (!buttonImage) return null
  // imageStyle comes after the default style, so a caller can override the size.
  return (
    <View style={[styles.place, classStyles(className)]}>
      <NetworkImage src={buttonImage} needDefaultImage={false} style={[styles.image, imageStyle]} />
    </View>
  )
}

/**
 * The strip spans the full width, so pointerEvents 'none' is needed to let touches reach the page
 * beneath it.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    bottom: ypx(30),
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  image: { width: ypx(55.5), height: ypx(36) },
})
