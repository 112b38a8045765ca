/*
 * Stacks a picture, centred lines of text and a row of buttons, each part filled from its own
 * prop. Buttons come from two sources: `btnGradient` is drawn first, then the entries of `btnArr`
 * go through `ActionButton`, which picks the look by `type`. The component holds no state; what
 * happens after a tap is up to the handlers it is given.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { Picture } from '@/platform/components/CachedImage'
import {
  GradientButton,
  type GradientButtonProps,
} from '@/qv/common-components/common/buttons/GradientButton'
import { QVAuthorizeButton } from '@/qv/common-components/common/buttons/QVAuthorizeButton'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import errorPicture from './img/emptyBox.svg'
import { SvgImage } from './SvgImage'

interface ErrorButton {
  /** "login" has a look of its own. */
  type?: string
  text: string
  /**
   * Called without arguments. When it is missing, the button is still drawn and a tap does
   * nothing.
   */
  handler?: () => void
  /**
   * Replaces the default size of a bordered button altogether, but is laid over the defaults of a
   * "login" button. A bordered button with its own style must therefore bring its width and
   * height, or it falls back to those of `QVButton`.
   */
  btnStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

interface CommonErrorViewProps {
  imgIcon?: string | Picture
  /** The picture is a vector drawing, which keeps the kit's size. */
  isSvg?: boolean
  /**
   * Has no effect together with `isSvg`.
   */
  imgStyle?: StyleProp<ViewStyle>
  /**
   * Each string becomes a text block of its own, in the order given.
   */
  titleArr?: string[]
  subtitleArr?: string[]
  /**
   * Falsy entries are skipped, so a caller can write `canRetry && { text, handler }` inside the
   * list.
   */
  btnArr?: (ErrorButton | null | undefined | false)[]
  /** A gradient button before the others. */
  btnGradient?: GradientButtonProps
  containerStyle?: StyleProp<ViewStyle>
  /**
   * Applies to the titles only; subtitles keep the built-in style.
   */
  titleTextStyle?: StyleProp<TextStyle>
  textContainerStyle?: StyleProp<ViewStyle>
  btnContainerStyle?: StyleProp<ViewStyle>
}

/** What stands in the place of a list that is empty, failed to load or needs a signed-in customer. */
export function CommonErrorView({
  imgIcon = errorPicture,
  isSvg = false,
  imgStyle,
  titleArr = [],
  subtitleArr = [],
  btnArr = [],
  btnGradient,
  containerStyle,
  titleTextStyle,
  textContainerStyle,
  btnContainerStyle,
}: CommonErrorViewProps) {
  // The index serves as key throughout, which is enough here because the lines and buttons keep no
  // state of their own. `btnGradient` is spread after the default `styleInfo`, so a `styleInfo`
  // inside it replaces the default size instead of adding to it.
  return (
    <View style={[styles.block, containerStyle]}>
      {isSvg ? (
        <SvgImage source={imgIcon} style={styles.picture} />
      ) : (
        <NetworkImage src={imgIcon} needDefaultImage={false} style={[styles.picture, imgStyle]} />
      )}
      <View style={[styles.texts, textContainerStyle]}>
        {titleArr.map((title, index) => (
          <Text key={index} style={[styles.title, titleTextStyle]}>
            {title}
          </Text>
        ))}
        {subtitleArr.map((subtitle, index) => (
          <Text key={index} style={styles.subtitle}>
            {subtitle}
          </Text>
        ))}
      </View>
      <View style={[styles.buttons, btnContainerStyle]}>
        {btnGradient && <GradientButton styleInfo={styles.button} {...btnGradient} />}
        {btnArr.map((button, index) => button && <ActionButton key={index} {...button} />)}
      </View>
    </View>
  )
}

function ActionButton({ type, text, handler, btnStyle, textStyle }: ErrorButton) {
  if (type !== 'login')
    return (
      <QVButton
        bordered
        title={text}
        style={btnStyle ?? styles.button}
        textStyle={textStyle}
        onClick={handler}
      />
    )
  // The colour, size and corners sit on an inner view, because the pressable around it only
  // centres its content.
  return (
    <QVAuthorizeButton onPress={handler}>
      <View style={[styles.button, styles.login, btnStyle]}>
        <Text style={[styles.loginText, textStyle]}>{text}</Text>
      </View>
    </QVAuthorizeButton>
  )
}

/**
 * In `button`, `width: 'auto'` has to be written out: otherwise the fixed width of `QVButton` and
 * the full width of a filled `GradientButton` would stay in force and `minWidth` could not let the
 * text decide.
 */
const styles = StyleSheet.create({
  block: { width: '100%', alignItems: 'center', justifyContent: 'center', backgroundColor: colors.surface },
  picture: { width: rpx(526), height: rpx(366) },
  texts: { alignItems: 'center', marginTop: rpx(32), marginBottom: rpx(52) },
  title: { fontSize: rpx(32), letterSpacing: 0, color: '#333333', textAlign: 'center' },
  subtitle: {
    marginTop: rpx(14),
    fontSize: rpx(28),
    letterSpacing: 0,
    color: '#909090',
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: rpx(24) },
  /** For buttons without a style of their own: as wide as their text needs. */
  button: {
    width: 'auto',
    minWidth: rpx(192),
    height: rpx(72),
    paddingHorizontal: rpx(32),
    borderRadius: rpx(36),
  },
  login: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.kitRed },
  loginText: { fontSize: rpx(32), fontWeight: '500', color: colors.surface },
})
