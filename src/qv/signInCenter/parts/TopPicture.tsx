/*
 * Draws the page's top banner: a red gradient carrying either a picture that fills it or a title
 * with a line of text. The gradient is there in both cases, so it is what shows wherever the
 * picture does not.
 */
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'

interface TopPictureProps {
  title: string
  text: string
  /** Takes the place of the words. */
  pic?: string
  /** A card reaches over its lower edge. */
  isCovered: boolean
}

/**
 * From the top left corner to the bottom right.
 */
const axis = { x1: 0, y1: 0, x2: 1, y2: 1 }
const stops = [
  { offset: 0, color: '#f0653f' },
  { offset: 1, color: '#c9252c' },
]

export function TopPicture({ title, text, pic, isCovered }: TopPictureProps) {
  return (
    <LinearGradient stops={stops} axis={axis} style={[styles.picture, isCovered && styles.covered]}>
      {pic ? (
        <NetworkImage src={pic} mode="aspectFill" style={StyleSheet.absoluteFill} />
      ) : (
        <View style={styles.words}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.text}>{text}</Text>
        </View>
      )}
    </LinearGradient>
  )
}

/**
 * `covered` lets the next element move up by 17, so the banner takes 265 of its 282 in the layout.
 * The words end 52 above the edge and so stay 35 clear of the card.
 */
const styles = StyleSheet.create({
  picture: {
    height: ypx(282),
    overflow: 'hidden',
    borderBottomLeftRadius: ypx(24),
    borderBottomRightRadius: ypx(24),
  },
  covered: { marginBottom: ypx(-17) },
  words: { position: 'absolute', right: ypx(24), bottom: ypx(52), left: ypx(24), gap: ypx(8) },
  title: { fontSize: ypx(32), fontWeight: '800', color: colors.surface },
  text: { fontSize: ypx(14), color: '#ffe6d6' },
})
