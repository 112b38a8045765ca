import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { type CardLook, isRich, PICTURE, pictureInset } from './cardLook'

export function CardPicture({ card }: { card: CardLook }) {
  const { item, defaultImg, taps } = card
  // Pictures are cut out, and some stores put their own colour behind them.
  const ofPage = item.imgUrlN && !isRich(card) && card.menuBGColor
  const ground = ofPage || ThemeColorManager.getMenuBGColor()
  const [isLoaded, setLoaded] = useState(false)
  return (
    <>
      {isRich(card) && (
        <NetworkImage src={item.imgUrlR} mode="aspectFill" needDefaultImage={false} style={styles.wide} />
      )}
      <Pressable
        role="button"
        aria-label={`查看${item.nameCn ?? ''}`}
        style={[styles.column, { left: rpx(pictureInset(card)) }]}
        onPress={() => taps.onImageClick()}
      >
        {(ofPage || isLoaded) && (
          <View style={[styles.ground, ofPage && styles.inLine, { backgroundColor: ground }]} />
        )}
        {!isRich(card) && (
          <QVNetImage
            src={item.imgUrlN}
            // One of another shape would stand in a frame of that colour.
            mode={ofPage ? 'aspectFill' : 'aspectFit'}
            defaultSource={defaultImg ? { uri: defaultImg } : undefined}
            style={styles.picture}
            onLoad={ground ? () => setLoaded(true) : undefined}
            onError={() => setLoaded(false)}
          />
        )}
      </Pressable>
    </>
  )
}

const frame = { top: rpx(PICTURE.top), height: rpx(PICTURE.height), borderRadius: rpx(12) }

const styles = StyleSheet.create({
  wide: {
    position: 'absolute',
    left: rpx(8),
    top: rpx(8),
    right: rpx(8),
    bottom: rpx(11),
    borderRadius: rpx(24),
    // Until the picture is there, and without one: the words on it are white.
    backgroundColor: '#4a2c20',
  },
  column: { position: 'absolute', top: 0, bottom: 0, width: rpx(PICTURE.width) },
  picture: frame,
  ground: { ...frame, position: 'absolute', left: rpx(1), right: rpx(1) },
  /** With what stands above the cards. */
  inLine: { left: rpx(15), right: rpx(15) },
})
