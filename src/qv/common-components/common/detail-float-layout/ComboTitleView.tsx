import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { LinearGradient } from '@/platform/components/LinearGradient'

interface ComboTitleViewProps {
  title?: string
  /** In screen points. */
  titleBarHeight: number
  /** The band lies on a picture, and is clear until the sheet has grown to the whole screen. */
  isClear: boolean
}

/** Keeps the name legible on any picture. */
const haze = [
  { offset: 0, color: '#fff', opacity: 0.95 },
  { offset: 0.6, color: '#fff', opacity: 0.75 },
  { offset: 1, color: '#fff', opacity: 0 },
]
const downwards = { x2: 0, y2: 1 }

/** The band with the product's name at the upper edge of its sheet. */
export function ComboTitleView({ title, titleBarHeight, isClear }: ComboTitleViewProps) {
  return (
    <View style={[styles.band, { height: titleBarHeight }, !isClear && styles.white]}>
      {isClear && <LinearGradient stops={haze} axis={downwards} style={StyleSheet.absoluteFill} />}
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  band: { zIndex: 999, width: '100%', alignItems: 'center', justifyContent: 'center' },
  white: { backgroundColor: '#fff' },
  title: { maxWidth: rpx(526), fontSize: rpx(32), fontWeight: '500', color: '#111' },
})
