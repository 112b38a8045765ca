/*
 * Turns a card from a campaign's button to the dish behind it. A tap on the front sets isTurned,
 * which TurningCard animates, and tells the parent at once through onGetGift, without waiting for
 * the motion to end. Nothing turns the card back, so showing the front again needs a new mount.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { TurningCard } from './TurningCard'

interface GiftCardProps {
  productName?: string
  baseName?: string
  productImg?: string
  btnImgUrl?: string
  bgImgUrl?: string
  titleImgUrl?: string
  /**
   * In ms. Left out, it reaches TurningCard as undefined, and the default there, 1000, applies.
   */
  duration?: number
  /** The card begins to turn. */
  onGetGift(): void
}

/** The dish that comes with the order lies on the card's back. */
export function GiftCard({ productName, baseName, productImg, onGetGift, ...pictures }: GiftCardProps) {
  const { btnImgUrl, bgImgUrl, titleImgUrl, duration } = pictures
  const [isTurned, setTurned] = useState(false)

  // The front stays mounted after the turn, so a press that still arrives then is dropped here and
  // the parent does not hear of the gift again.
  function turn() {
    if (isTurned) return
    setTurned(true)
    onGetGift()
  }

  // One element serves both sides, so the background stays the same through the turn. It is placed
  // absolutely and must come first on each side, or it would cover what follows.
  const ground = <NetworkImage src={bgImgUrl} style={styles.ground} needDefaultImage={false} />
  return (
    <View style={styles.area}>
      <TurningCard
        isTurned={isTurned}
        duration={duration}
        style={styles.card}
        front={
          <>
            {ground}
            <Pressable role="button" aria-label="拆开惊喜好礼" style={styles.button} onPress={turn}>
              <NetworkImage src={btnImgUrl} style={styles.buttonPicture} needDefaultImage={false} />
            </Pressable>
          </>
        }
        back={
          <>
            {ground}
            <View style={styles.gift}>
              <NetworkImage src={titleImgUrl} style={styles.title} needDefaultImage={false} />
              <View style={styles.productBox}>
                <NetworkImage
                  src={productImg}
                  mode="aspectFit"
                  style={styles.product}
                  needDefaultImage={false}
                />
              </View>
              <Text numberOfLines={1} style={styles.name}>
                {productName}
              </Text>
              <Text numberOfLines={1} style={styles.base}>
                {baseName}
              </Text>
            </View>
          </>
        }
      />
    </View>
  )
}

/**
 * Since the ground takes no room, the top margins alone place the contents on the picture. On the
 * back, 224 + 74 + 360 + 12 = 670 of the 858 units are used before the dish's name, which leaves
 * 188 for the two lines of text.
 */
const styles = StyleSheet.create({
  area: { width: '100%', height: '100%', alignItems: 'center' },
  card: { width: rpx(618), height: rpx(858) },
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(618), height: rpx(858) },
  button: { marginTop: rpx(214), alignSelf: 'center' },
  buttonPicture: { width: rpx(560), height: rpx(600) },
  gift: { marginTop: rpx(224), alignItems: 'center' },
  title: { width: rpx(574), height: rpx(74) },
  productBox: { width: rpx(360), height: rpx(360), marginBottom: rpx(12), justifyContent: 'flex-end' },
  product: { width: rpx(360), height: rpx(360) },
  name: {
    maxWidth: rpx(480),
    fontSize: rpx(32),
    fontWeight: 'bold',
    color: colors.surface,
    textOverflow: 'clip',
  },
  base: {
    maxWidth: rpx(480),
    marginTop: rpx(16),
    fontSize: rpx(26),
    color: '#fffbec',
    textOverflow: 'clip',
  },
})
