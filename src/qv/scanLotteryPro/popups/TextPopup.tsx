/*
 * Shows a title, a text of any length and one button on a card. The text scrolls within its own
 * area, so the title and the button stay in view however long it is. The button, the circle and
 * the layer all call `onClose`, so the caller cannot tell how the customer left.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseCircle } from '@/common/marketing/popups/CloseCircle'

interface TextPopupProps {
  title: string
  text: string
  /**
   * The default replaces a missing text only; an empty string would be shown as it is.
   */
  btnText?: string
  onClose: () => void
}

/** Tells the customer something that needs more than a line. */
export const TextPopup = ({ title, text, btnText = '我知道了', onClose }: TextPopupProps) => (
  <PopupLayer label={title} onClose={onClose}>
    <View style={styles.card}>
      <Text style={styles.title}>{title}</Text>
      <ScrollView style={styles.area} contentContainerStyle={styles.content}>
        <Text style={styles.text}>{text}</Text>
      </ScrollView>
      <ThrottleButton style={styles.button} onClick={onClose}>
        <Text style={styles.btnText}>{btnText}</Text>
      </ThrottleButton>
    </View>
    <CloseCircle style={styles.close} onClose={onClose} />
  </PopupLayer>
)

/**
 * The card has no fixed height and grows with its text until `area` reaches 420, which is nine
 * full lines of 44; from there on it scrolls. Of the area's 630 units the padding leaves 550 for
 * the text.
 */
const styles = StyleSheet.create({
  card: { width: rpx(646), alignItems: 'center', borderRadius: rpx(48), backgroundColor: colors.surface },
  title: { margin: rpx(40), fontSize: rpx(34), fontWeight: '500', color: colors.text },
  area: { width: rpx(630), maxHeight: rpx(420) },
  content: { paddingHorizontal: rpx(40) },
  text: { fontSize: rpx(28), lineHeight: rpx(44), color: colors.textSoft },
  button: {
    width: rpx(400),
    height: rpx(84),
    marginVertical: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(42),
    backgroundColor: colors.kitRed,
  },
  btnText: { fontSize: rpx(32), color: colors.surface },
  close: { marginTop: rpx(42) },
})
