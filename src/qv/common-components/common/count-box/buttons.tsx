/*
 * Draws the tappable parts of a count box: a round minus, a round plus or arrow, and a pill with
 * text. The round ones go through RoundButton, which sets the icon, its label and the size, and
 * then, like the pill, through ButtonFrame, which makes the touchable and its larger touch area.
 * Each layer takes out the props it needs and spreads the rest downwards, so ref, onPress and dead
 * reach the frame unchanged. No count is kept here; a tap just calls onPress.
 */
import { memo, type ReactNode, type Ref } from 'react'
import {
  type Insets,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  type View,
  type ViewStyle,
} from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon, type QVIconProps } from '@/qv/common-components/common/icons/QVIcon'
import { TouchArea } from '@/qv/common-components/common/TouchArea'

/** The side of a round button, in design units. */
export const DEFAULT_SIZE = 40

/** In whole points: a circle between two pixels is drawn as an oval. */
export const toPoints = (size: number) => Math.round(rpx(size))

/**
 * Half the side as the radius turns the square into a circle: a side of 20 gets a radius of 10.
 */
const circle = (side: number) => ({ width: side, height: side, borderRadius: side / 2 })

/** Nothing for the usual size, which the buttons have of themselves. */
export function computedIconStyle(size: number): ViewStyle | undefined {
  // The size is compared in design units, before any rounding. For 40 the result is undefined and
  // styles.round stands; if rpx(48) came to 25.6, the result would be a side of 26 with a radius
  // of 13.
  return size === DEFAULT_SIZE ? undefined : circle(toPoints(size))
}

interface ButtonProps {
  ref?: Ref<View>
  /** A tap would do nothing at all. */
  dead: boolean
  /** By how much the area that takes taps is larger than the button. */
  touchArea: Insets
  style: StyleProp<ViewStyle>
  onPress: () => void
}

interface FrameProps extends ButtonProps {
  accessibilityLabel?: string
  children: ReactNode
}

/**
 * A dead button is only announced as disabled through aria-disabled: the touchable still takes the
 * tap and calls onPress. The role and the opacity follow the spread, so a caller's props cannot
 * replace them.
 */
function ButtonFrame({ dead, touchArea, children, ...button }: FrameProps) {
  return (
    <TouchableOpacity {...button} accessibilityRole="button" aria-disabled={dead} activeOpacity={0.7}>
      <TouchArea {...touchArea} />
      {children}
    </TouchableOpacity>
  )
}

interface StepButtonProps extends ButtonProps {
  iconSize: number
  iconColor: string
}

interface RoundButtonProps extends StepButtonProps {
  name: string
  icon: QVIconProps['type']
}

/**
 * The order of the styles matters, since later ones win: the usual circle, then another size if
 * one is asked for, then the colours and the caller's own style.
 */
function RoundButton({ name, icon, iconSize, iconColor, style, ...button }: RoundButtonProps) {
  return (
    <ButtonFrame
      {...button}
      accessibilityLabel={name}
      style={[styles.round, computedIconStyle(iconSize), style]}
    >
      <QVIcon type={icon} size={iconSize} color={iconColor} />
    </ButtonFrame>
  )
}

/** Callers write the styles of their count boxes anew on every drawing. */
export const sameLook = shallowEqualCreator([
  'style',
  'touchArea',
  'textStyle',
  'iconProps',
  'containerStyle',
  'plusStyle',
  'plusDisabledStyle',
  'minusStyle',
  'minusDisableStyle',
  'hitSlopRn',
  'specStyle',
  'specTextStyle',
])

export const CountBoxMinus = memo(function CountBoxMinus({ style, ...button }: StepButtonProps) {
  return <RoundButton {...button} name="减少" icon="subtract" style={[styles.pale, style]} />
}, sameLook)

interface PlusProps extends StepButtonProps {
  /** Leads to a page where the customer chooses. */
  isArrow: boolean
  /**
   * Changes the colours alone, to the pale ones of the minus button. It is taken out before the
   * spread and never reaches the touchable, so what a tap does in this state is up to onPress.
   */
  disabled: boolean
}

export const CountBoxPlus = memo(function CountBoxPlus({ isArrow, disabled, style, ...button }: PlusProps) {
  return (
    <RoundButton
      {...button}
      name={isArrow ? '去选择' : '增加'}
      icon={isArrow ? 'arrow-right' : 'add'}
      style={[disabled ? styles.pale : styles.red, style]}
    />
  )
}, sameLook)

interface SpecButtonProps extends ButtonProps {
  text: string
  textStyle: StyleProp<TextStyle>
  isShowIcon: boolean
  iconProps?: QVIconProps
}

/**
 * No accessibilityLabel is given, because the text inside already names the button.
 */
export const CountBoxSpecButton = memo(function CountBoxSpecButton(props: SpecButtonProps) {
  const { text, textStyle, isShowIcon, iconProps, style, ...button } = props
  return (
    <ButtonFrame {...button} style={[styles.pill, style]}>
      <Text style={[styles.pillText, textStyle]}>{text}</Text>
      {isShowIcon && <QVIcon {...iconProps} />}
    </ButtonFrame>
  )
}, sameLook)

const styles = StyleSheet.create({
  round: {
    ...circle(toPoints(DEFAULT_SIZE)),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(1),
  },
  red: { borderColor: colors.kitRed, backgroundColor: colors.kitRed },
  pale: { borderColor: '#DDDDDD', backgroundColor: '#F6F6F6' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(40),
    paddingLeft: rpx(12),
    paddingRight: rpx(8),
    borderRadius: rpx(20),
    backgroundColor: colors.kitRed,
  },
  pillText: { fontSize: rpx(22), fontWeight: '600', color: colors.surface },
})
