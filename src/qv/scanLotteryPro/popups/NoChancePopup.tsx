/*
 * Shows a small card saying that the draws are used up, with a cup across its top edge and one
 * button across its bottom edge. The title is fixed; the caller gives the line below it and the
 * button's text and action. The button runs `onPress` without closing, while the circle and the
 * layer call `onClose`.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'
import { CloseCircle } from '@/common/marketing/popups/CloseCircle'
import { PopupLayer } from '@/common/marketing/popups/PopupLayer'
import { CachedImage } from '@/platform/components/CachedImage'
import { emptyCup } from './images'

interface NoChancePopupProps {
  /**
   * Held to one line, because the card has a fixed height and the button lies over its lower part.
   */
  text: string
  btnText: string
  onPress: () => unknown
  onClose: () => void
}

/** There is no draw left, and a way to more of them. */
export const NoChancePopup = ({ text, btnText, onPress, onClose }: NoChancePopupProps) => (
  <PopupLayer label="抽奖机会用完啦" dimming={0.6} zIndex={1001} onClose={onClose}>
    <View style={styles.card}>
      <CachedImage source={emptyCup} style={styles.icon} />
      <Text style={styles.title}>抽奖机会用完啦</Text>
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      <ThrottleButton style={styles.button} onClick={onPress}>
        <Text style={styles.btnText}>{btnText}</Text>
      </ThrottleButton>
    </View>
    <CloseCircle style={styles.close} onClose={onClose} />
  </PopupLayer>
)

/**
 * The offsets depend on each other. The button is 98 high and hangs 48 below the card, so it
 * covers the card's last 50 units. The circle's margin of 88 therefore leaves 40 between it and
 * the button. Changing the button's height or `bottom` means adjusting `close` as well.
 */
const styles = StyleSheet.create({
  card: {
    width: rpx(540),
    height: rpx(288),
    marginTop: rpx(16),
    alignItems: 'center',
    borderRadius: rpx(32),
    backgroundColor: '#fff',
  },
  icon: { position: 'absolute', top: rpx(-24), width: rpx(102), height: rpx(96) },
  title: { marginTop: rpx(98), fontSize: rpx(34), lineHeight: rpx(46), fontWeight: '500', color: '#222' },
  text: { marginTop: rpx(12), fontSize: rpx(24), lineHeight: rpx(34), color: '#888' },
  button: {
    position: 'absolute',
    bottom: rpx(-48),
    width: rpx(476),
    height: rpx(98),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(49),
    backgroundColor: '#d22333',
  },
  btnText: { fontSize: rpx(32), fontWeight: '500', color: '#fff' },
  close: { marginTop: rpx(88) },
})
