/*
 * Draws a popup of a picture, whatever content the caller adds below it, a main button and a round
 * closing cross. The two presses stay apart: the main button calls only onPress, while the cross
 * and PopupLayer share onClose. No state is held here, so the popup stays up until the caller
 * stops rendering it, after onPress as well.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface ModalPopupProps {
  label: string
  picture?: string
  /** Stands under the picture. */
  children?: ReactNode
  btnText: string
  onPress: () => void
  onClose: () => void
}

/** A picture with a button that hangs below it. */
export function ModalPopup({ label, picture, children, btnText, onPress, onClose }: ModalPopupProps) {
  return (
    <PopupLayer label={label} dimming={0.6} zIndex={100} onClose={onClose}>
      <View>
        <View style={styles.body}>
          <NetworkImage src={picture} mode="widthFix" needDefaultImage={false} style={styles.picture} />
          {children}
        </View>
        <ThrottleButton style={styles.button} onClick={onPress}>
          <Text style={styles.buttonText}>{btnText}</Text>
        </ThrottleButton>
      </View>
      <View style={styles.footer}>
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
          <X size={22} color={colors.surface} accessibilityLabel="" />
        </ThrottleButton>
      </View>
    </PopupLayer>
  )
}

/**
 * The body clips its content at a height of 400, to keep the rounded corners and the upper limit.
 * That is why the button is its sibling and not its child: inside, the part that hangs out would
 * be cut off. With a height of 49 and a bottom of -24, about half of it stands below the body. The
 * footer's margin of 42 counts from the body's edge, which leaves 18 between button and cross.
 */
const styles = StyleSheet.create({
  body: {
    minWidth: ypx(200),
    minHeight: ypx(150),
    maxHeight: ypx(400),
    overflow: 'hidden',
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  picture: { width: ypx(320) },
  button: {
    position: 'absolute',
    bottom: ypx(-24),
    width: ypx(238),
    height: ypx(49),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(24.5),
    backgroundColor: colors.kitRed,
  },
  buttonText: { color: colors.surface, fontSize: ypx(16), fontWeight: '500' },
  footer: { marginTop: ypx(42) },
  close: {
    width: ypx(24),
    height: ypx(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#999',
    borderRadius: ypx(12),
  },
})
