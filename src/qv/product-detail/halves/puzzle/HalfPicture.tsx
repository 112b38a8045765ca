/*
 * Cuts one half out of a whole square picture by clipping it in a box of half its width, and
 * reports through a single callback once the picture has loaded or failed.
 */
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { defaultDish, QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { NO_IMAGE } from '@/qv/product-detail/halves/pizza'

interface HalfPictureProps {
  src: string
  isRight: boolean
  /** The picture is there, or will not come. */
  onShown(): void
}

/** The left or the right half of a taste's picture. */
export function HalfPicture({ src, isRight, onShown }: HalfPictureProps) {
  return (
    <View style={[styles.disc, isRight ? styles.right : styles.left]}>
      <QVNetImage
        src={src === NO_IMAGE ? defaultDish : src}
        mode="aspectFill"
        style={[styles.picture, isRight && styles.shifted]}
        onLoad={onShown}
        onError={onShown}
      />
    </View>
  )
}

/**
 * The box is 150 wide and the picture 300, so clipping leaves the left half in view, and a margin
 * of -150 pulls the right half in instead.
 */
const styles = StyleSheet.create({
  disc: { width: rpx(150), height: rpx(300), overflow: 'hidden' },
  left: { borderTopLeftRadius: rpx(150), borderBottomLeftRadius: rpx(150) },
  right: { borderTopRightRadius: rpx(150), borderBottomRightRadius: rpx(150) },
  picture: { width: rpx(300), height: rpx(300) },
  shifted: { marginLeft: rpx(-150) },
})
