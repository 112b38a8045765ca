import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface ComboTitleViewProps {
  title?: string
  /** In screen points. */
  titleBarHeight: number
  /** The band lies on a picture, and is clear until the sheet has grown to the whole screen. */
  isClear: boolean
}

/** The band with the product's name at the upper edge of its sheet. */
export function ComboTitleView({ title, titleBarHeight, isClear }: ComboTitleViewProps) {
  return (
    <View style={[styles.band, { height: titleBarHeight }, !isClear && styles.white]}>
      <Text numberOfLines={1} style={[styles.title, isClear && styles.halo]}>
        {title}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  band: { zIndex: 999, width: '100%', alignItems: 'center', justifyContent: 'center' },
  // Keeps the name legible on any picture.
  halo: { textShadow: '0 0 2px #fff, 0 0 4px #fff, 0 0 6px #fff, 0 0 10px #fff' },
  white: { backgroundColor: colors.surface },
  title: { maxWidth: rpx(526), fontSize: rpx(32), fontWeight: '500', color: '#111' },
})
