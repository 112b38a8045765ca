/*
 * Shows a one-line question on a card with two buttons side by side, and a close circle below it.
 * The left button, the circle and the layer share `onClose`, so declining and dismissing are the
 * same to the caller. The right button calls `onPress` alone, which leaves the popup open until
 * the caller changes its state.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseCircle } from '@/common/marketing/popups/CloseCircle'

interface ChoicePopupProps {
  /**
   * Cut off after one line: at 34 units a letter, the 540 wide card holds about 15 Chinese
   * characters.
   */
  title: string
  /** The white button, which closes the popup. */
  lessText: string
  btnText: string
  /**
   * Runs without `onClose`, so a caller that wants the popup gone afterwards must see to it here.
   */
  onPress: () => unknown
  onClose: () => void
}

/** A question with two answers. */
export const ChoicePopup = ({ title, lessText, btnText, onPress, onClose }: ChoicePopupProps) => (
  <PopupLayer label={title} dimming={0.6} onClose={onClose}>
    <View style={styles.card}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <View style={styles.buttons}>
        <ThrottleButton style={styles.button} onClick={onClose}>
          <Text style={[styles.text, styles.lessText]}>{lessText}</Text>
        </ThrottleButton>
        <ThrottleButton style={[styles.button, styles.main]} onClick={onPress}>
          <Text style={styles.text}>{btnText}</Text>
        </ThrottleButton>
      </View>
    </View>
    <CloseCircle ring={40} style={styles.close} onClose={onClose} />
  </PopupLayer>
)

/**
 * Shared by the border, the filled button and the text of the white one. It stands before `styles`
 * because the style sheet is built as the module loads and reads it then.
 */
const red = colors.kitRed

const styles = StyleSheet.create({
  card: {
    width: rpx(540),
    height: rpx(288),
    alignItems: 'center',
    borderRadius: rpx(24),
    backgroundColor: '#fff9ed',
  },
  title: {
    marginTop: rpx(78),
    fontSize: rpx(34),
    lineHeight: rpx(44),
    fontWeight: '500',
    color: colors.text,
  },
  buttons: {
    width: '100%',
    marginTop: rpx(54),
    flexDirection: 'row',
    justifyContent: 'space-evenly',
  },
  button: {
    width: rpx(220),
    height: rpx(72),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderColor: red,
    borderRadius: rpx(58),
    backgroundColor: colors.surface,
  },
  main: { backgroundColor: red },
  text: { fontSize: rpx(28), color: colors.surface },
  lessText: { color: red },
  close: { marginTop: rpx(42) },
})
