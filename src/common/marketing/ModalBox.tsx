/*
 * Draws a campaign popup inside a `PopupLayer`: a card with a badge over its top edge, optional
 * title and text, an optional button over its bottom edge, and a cross below. Parts without
 * content are left out. The component holds no state, so it stays up until the caller reacts to
 * `onClose`. The layer and the default cross both report through that callback, whereas the button
 * and the card's own tap only run their handlers.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { drawnPicture, type Picture } from '@/platform/components/CachedImage'
import { evenLines } from '@/platform/evenLines'

/** A coupon that winks. */
const ticket = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 102 96" fill="none" stroke-linecap="round">
    <path d="M12 22h78a8 8 0 0 1 8 8v10a9 9 0 0 0 0 18v12a8 8 0 0 1-8 8H12a8 8 0 0 1-8-8V58a9 9 0 0 0 0-18V30a8 8 0 0 1 8-8z" fill="#ff8a4c"/>
    <path d="M12 16h78a8 8 0 0 1 8 8v10a9 9 0 0 0 0 18v12a8 8 0 0 1-8 8H12a8 8 0 0 1-8-8V52a9 9 0 0 0 0-18V24a8 8 0 0 1 8-8z" fill="#ffc24a"/>
    <g stroke="#a3420f" stroke-width="4"><path d="M34 36v5M62 38h9M40 52c6 7 17 7 23 0"/></g></svg>`,
)

interface ModalBoxProps {
  icon?: string | Picture
  /**
   * Also names the popup for accessibility; when it is missing or empty, `text` does so instead.
   */
  title?: string
  /**
   * Without a title it is set larger and darker, since it then has to carry the popup alone. Cut
   * off after four lines.
   */
  text?: string
  /** Without it there is only the cross. */
  btnText?: string
  /**
   * Reached only when `btnText` is given. It does not close the popup; a handler that wants that
   * has to see to it itself.
   */
  onPress?: () => void
  /** What a tap on the popup itself does. */
  cardAction?: { text: string; onPress: () => void }
  /** The popup's ground in place of the white one; a little wider. */
  picture?: string
  /** In place of the white cross. */
  cross?: ReactNode
  /**
   * A custom `cross` is not wired to this, so it must bring its own way to close.
   */
  onClose: () => void
}

/** The small popup of campaigns, with a badge on its edge and a button that hangs below it. */
export function ModalBox({
  icon = ticket,
  title,
  text,
  btnText,
  onPress,
  cardAction,
  picture,
  cross,
  onClose,
}: ModalBoxProps) {
  // The order of the children matters. The card's tap area fills the whole card and comes after
  // the texts, so it catches taps on them, but before the button, which thereby stays tappable on
  // top. For `cross`, null or undefined gives the default one, while `false` shows none.
  return (
    <PopupLayer label={title || text} dimming={0.6} zIndex={100} onClose={onClose}>
      <View style={[styles.popup, !!picture && styles.onPicture]}>
        {!!picture && <NetworkImage src={picture} needDefaultImage={false} style={styles.picture} />}
        <NetworkImage src={icon} needDefaultImage={false} style={styles.icon} />
        {!!title && (
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        )}
        {!!text && (
          <Text numberOfLines={4} style={[styles.text, !title && styles.alone]}>
            {text}
          </Text>
        )}
        {cardAction && (
          <Pressable
            accessibilityRole="link"
            accessibilityLabel={cardAction.text}
            style={StyleSheet.absoluteFill}
            onPress={cardAction.onPress}
          />
        )}
        {!!btnText && (
          <ThrottleButton style={styles.button} onClick={onPress}>
            <Text numberOfLines={1} style={styles.buttonText}>
              {btnText}
            </Text>
          </ThrottleButton>
        )}
      </View>
      {cross ?? (
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
          <X size={20} color={colors.surface} accessibilityLabel="" />
        </ThrottleButton>
      )}
    </PopupLayer>
  )
}

/**
 * The measures depend on each other. The picture is 323 wide on a card of 270, so it starts at
 * -26.5, half of the difference of 53, to stick out evenly. The button is 49 high and hangs 24
 * below the card, which leaves 25 inside; the bottom padding of 37 keeps the text 12 clear of it.
 * The badge ends 36 below the card's top, within the top padding of 49. The cross's margin of 44
 * has to stay larger than the 24 that the button hangs down.
 */
const styles = StyleSheet.create({
  popup: {
    width: ypx(270),
    minHeight: ypx(144),
    paddingTop: ypx(49),
    paddingHorizontal: ypx(20),
    paddingBottom: ypx(37),
    alignItems: 'center',
    borderRadius: ypx(16),
    backgroundColor: colors.surface,
  },
  onPicture: { backgroundColor: 'transparent' },
  picture: { position: 'absolute', top: 0, bottom: 0, left: ypx(-26.5), width: ypx(323) },
  icon: { position: 'absolute', top: ypx(-12), width: ypx(51), height: ypx(48) },
  title: { color: colors.text, fontSize: ypx(17), lineHeight: ypx(24), fontWeight: '500' },
  text: {
    ...evenLines,
    marginTop: ypx(6),
    color: colors.textSoft,
    fontSize: ypx(12),
    lineHeight: ypx(18),
    textAlign: 'center',
  },
  alone: { marginTop: ypx(4), color: colors.text, fontSize: ypx(15), lineHeight: ypx(22) },
  button: {
    position: 'absolute',
    bottom: ypx(-24),
    width: ypx(238),
    height: ypx(49),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(24.5),
    backgroundColor: colors.kitRed,
  },
  buttonText: { color: colors.surface, fontSize: ypx(16), fontWeight: '500' },
  close: {
    width: ypx(22),
    height: ypx(22),
    marginTop: ypx(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#999',
    borderRadius: ypx(11),
  },
})
