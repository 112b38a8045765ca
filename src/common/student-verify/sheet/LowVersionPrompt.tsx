/*
 * Covers the screen with a dialog that asks for a newer app. The cross and the back action just
 * close it, while the button also opens the shop's page. Whether the dialog is shown lies with the
 * parent, which must remove it when onClose is called.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'
import { useBackAction } from '@/common/base-components/slideEvent'
import { uiService } from '@/common/base-core/hostServices'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { appStorePage } from '@/common/network/partnerApps'
import { CachedImage } from '@/platform/components/CachedImage'
import { brandSign } from './pictures'

interface LowVersionPromptProps {
  onClose?: () => void
  zIndex?: number
}

/** An app that is too old for this sends its customer to the shop. */
export function LowVersionPrompt({ onClose, zIndex = 51 }: LowVersionPromptProps) {
  useBackAction(true, () => onClose?.())
  function upgrade() {
    // Without uiService the whole chain is skipped, the catch included. The opening is not
    // awaited, so the dialog closes at once, and a shop that fails to open leaves a warning in the
    // console.
    uiService?.openURL(appStorePage).catch((error) => console.warn('The shop did not open.', error))
    onClose?.()
  }
  return (
    <View
      role="dialog"
      aria-modal
      aria-label="您当前APP版本过低"
      style={[StyleSheet.absoluteFill, styles.mask, { zIndex }]}
    >
      <View style={styles.dialog}>
        <View style={styles.top}>
          <CachedImage source={brandSign} style={styles.sign} />
          <Text style={styles.title}>您当前APP版本过低</Text>
        </View>
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
          <X size={24} color="#bbb" accessibilityLabel="" />
        </ThrottleButton>
        <Text style={styles.text}>请升级至新版本，以便继续使用该服务</Text>
        <ThrottleButton style={styles.button} onClick={upgrade}>
          <Text style={styles.buttonText}>去下载</Text>
        </ThrottleButton>
      </View>
    </View>
  )
}

/**
 * The dialog's height is fixed and its overflow hidden, so the parts must fit. Of 490, the top
 * takes 262, the text 36 + 36 and the button 36 + 80, together 450, which leaves 40 below. A
 * second line of text would take 36 of that. The cross is positioned absolutely and takes up no
 * height.
 */
const styles = StyleSheet.create({
  mask: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.mask },
  dialog: {
    width: rpx(566),
    height: rpx(490),
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  top: {
    width: '100%',
    height: rpx(262),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f7f7f7',
  },
  sign: { width: rpx(155), height: rpx(146) },
  title: { marginTop: rpx(10), color: colors.text, fontSize: rpx(32), fontWeight: '500' },
  close: { position: 'absolute', top: 0, right: 0, padding: rpx(26) },
  text: { marginTop: rpx(36), color: colors.textSoft, fontSize: rpx(26), lineHeight: rpx(36) },
  button: {
    width: rpx(514),
    height: rpx(80),
    marginTop: rpx(36),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(40),
    backgroundColor: colors.brand,
  },
  buttonText: { color: colors.surface, fontSize: rpx(30), fontWeight: '500' },
})
