import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MktButton } from '@/common/marketing/MktButton'
import { CloseCircle } from './CloseCircle'

interface PopupAction {
  text: string
  onPress: () => unknown
}

interface LotteryPopupProps {
  /** What a screen reader calls it. */
  label: string
  /** As large as the popup. */
  picture: string
  /** What a tap anywhere on the picture does. */
  pictureAction?: PopupAction
  /** Lies on the picture. */
  children?: ReactNode
  /** Below the picture, such as the draws that are left or a lucky number. */
  line?: string
  /** Side by side below the picture; a single one may lie on it. */
  buttons?: readonly PopupAction[]
  isButtonOnPicture?: boolean
  /** The large button that leads on. */
  guide?: PopupAction
  /** Above the cross, in units of the 750-wide design. */
  closeGap?: number
  onClose: () => void
}

/** The popup of a campaign with a picture for what was won. */
export function LotteryPopup({
  label,
  picture,
  pictureAction,
  children,
  line,
  buttons = [],
  isButtonOnPicture = false,
  guide,
  closeGap = 42,
  onClose,
}: LotteryPopupProps) {
  const action = ({ text, onPress }: PopupAction) => (
    <MktButton
      key={text}
      btnText={text}
      width={280}
      height={84}
      fontSize={32}
      color1="#ffb347"
      color2="#f2542d"
      btnStyle={styles.button}
      onPress={onPress}
    />
  )
  return (
    <PopupLayer label={label} onClose={onClose}>
      <View style={styles.card}>
        <NetworkImage src={picture} needDefaultImage={false} style={styles.picture} />
        {children}
        {pictureAction && (
          <Pressable
            accessibilityRole="link"
            accessibilityLabel={pictureAction.text}
            style={styles.touch}
            onPress={pictureAction.onPress}
          />
        )}
        {isButtonOnPicture && <View style={styles.onPicture}>{buttons.map(action)}</View>}
      </View>
      {!!line && <Text style={styles.line}>{line}</Text>}
      {!isButtonOnPicture && buttons.length > 0 && (
        <View style={[styles.row, !!line && styles.afterLine]}>{buttons.map(action)}</View>
      )}
      {guide && (
        <ThrottleButton style={[styles.guide, !!line && styles.afterLine]} onClick={guide.onPress}>
          <Text numberOfLines={1} style={styles.guideText}>
            {guide.text}
          </Text>
        </ThrottleButton>
      )}
      <CloseCircle style={{ marginTop: rpx(closeGap) }} onClose={onClose} />
    </PopupLayer>
  )
}

const styles = StyleSheet.create({
  card: { width: rpx(646), height: rpx(720), overflow: 'hidden', borderRadius: rpx(48) },
  picture: { position: 'absolute', inset: 0 },
  touch: { position: 'absolute', inset: 0 },
  onPicture: { position: 'absolute', right: 0, bottom: rpx(40), left: 0, alignItems: 'center' },
  line: { marginVertical: rpx(20), fontSize: rpx(26), color: colors.surface },
  row: { flexDirection: 'row', marginTop: rpx(40) },
  /** The line has left room already. */
  afterLine: { marginTop: rpx(10) },
  button: { marginHorizontal: rpx(10) },
  guide: {
    width: rpx(476),
    height: rpx(98),
    marginTop: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(49),
    backgroundColor: colors.kitRed,
  },
  guideText: { fontSize: rpx(32), fontWeight: '500', color: colors.surface },
})
