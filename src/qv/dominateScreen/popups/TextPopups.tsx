import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { PopupCover } from './PopupCover'

interface AlertPopupProps {
  text: string
  onClose(): void
}

/** Says why nothing has happened. */
export const AlertPopup = ({ text, onClose }: AlertPopupProps) => (
  <PopupCover label={text} gap={96} onClose={onClose}>
    <View style={[styles.box, styles.alert]}>
      <View style={styles.words}>
        <Text style={styles.title}>{text}</Text>
      </View>
      <ThrottleButton style={[styles.button, styles.wide, styles.filled]} onClick={onClose}>
        <Text style={styles.filledText}>知道了</Text>
      </ThrottleButton>
    </View>
  </PopupCover>
)

interface ConfirmPopupProps {
  title: string
  text: string
  confirmText: string
  onConfirm(): void
  onClose(): void
}

export const ConfirmPopup = ({ title, text, confirmText, onConfirm, onClose }: ConfirmPopupProps) => (
  <PopupCover label={title} gap={96} onClose={onClose}>
    <View style={[styles.box, styles.confirm]}>
      <View style={styles.words}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
      <View style={styles.buttons}>
        <ThrottleButton style={[styles.button, styles.filled]} onClick={onConfirm}>
          <Text style={styles.filledText}>{confirmText}</Text>
        </ThrottleButton>
        <ThrottleButton style={[styles.button, styles.outlined]} onClick={onClose}>
          <Text style={styles.outlinedText}>暂不开启</Text>
        </ThrottleButton>
      </View>
    </View>
  </PopupCover>
)

const styles = StyleSheet.create({
  box: { width: rpx(540), alignItems: 'center', borderRadius: rpx(24), backgroundColor: colors.surface },
  alert: { height: rpx(288) },
  confirm: { height: rpx(298) },
  words: {
    height: rpx(180),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(40),
  },
  title: {
    fontSize: rpx(30),
    lineHeight: rpx(44),
    fontWeight: '500',
    color: colors.text,
    textAlign: 'center',
  },
  text: { marginTop: rpx(12), fontSize: rpx(26), color: colors.textSoft, textAlign: 'center' },
  buttons: { width: '100%', flexDirection: 'row', justifyContent: 'space-evenly' },
  button: {
    width: rpx(220),
    height: rpx(76),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(38),
  },
  wide: { width: rpx(476) },
  filled: { backgroundColor: colors.brand },
  filledText: { fontSize: rpx(28), color: colors.surface },
  outlined: { borderWidth: 1, borderColor: colors.brand },
  outlinedText: { fontSize: rpx(28), color: colors.brand },
})
