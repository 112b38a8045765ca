import { createRef, memo, type Ref, type RefObject, useImperativeHandle, useRef, useState } from 'react'
import {
  type Insets,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { measureNode, type NodeLayout } from '@/platform/measure'
import { transition, wantsMotion } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import type { QVIconProps } from '@/qv/common-components/common/icons/QVIcon'
import { CountBoxMinus, CountBoxPlus, CountBoxSpecButton, DEFAULT_SIZE, sameLook, toPoints } from './buttons'
import { getPromptNumber } from './getPromptNumber'

export interface CountBoxHandle {
  /** Where the plus button is on the screen; nothing when it is not there. */
  getPlusLayout(): Promise<NodeLayout | undefined>
}

export interface QVCountBoxProps {
  ref?: Ref<CountBoxHandle>
  /** "arrow" leads to a page where the customer chooses; "spec" is one wide button with a text. */
  type?: 'default' | 'arrow' | 'spec'
  count?: number
  minLimit?: number
  /** Without it there is no upper limit. */
  maxLimit?: number
  soldout?: boolean
  plusDisable?: boolean
  minusDisable?: boolean
  /** Minus and count stay in sight at 0, too. */
  minusShow?: boolean
  /** A tap on the count asks for a number. */
  textCanClick?: boolean
  /** Side of the round buttons and height of the box, in design units. */
  iconSize?: number
  /** `onPlus` is told where the button is. */
  pluslayout?: boolean
  onPlus?: (event: { pluslayout: NodeLayout | null } | null) => void
  onMinus?: () => void
  /** For taps that the limits or the flags refuse. */
  plusDisableClick?: () => void
  minusDisableClick?: () => void
  onPressNum?: (change: { currentCount: number; preCount: number }) => void
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  minus_background_color?: string
  plusStyle?: StyleProp<ViewStyle>
  plusDisabledStyle?: StyleProp<ViewStyle>
  plusIconColor?: string
  plusDisabledIconColor?: string
  minusStyle?: StyleProp<ViewStyle>
  minusDisableStyle?: StyleProp<ViewStyle>
  minusIconColor?: string
  minusDisableIconColor?: string
  /** By how much the area of both buttons that takes taps is larger than they are. */
  hitSlopRn?: Insets
  customHitSlopRn?: { minusHitSlop?: Insets; plusHitSlop?: Insets }
  specText?: string
  specStyle?: StyleProp<ViewStyle>
  specTextStyle?: StyleProp<TextStyle>
  isShowIcon?: boolean
  /** Of the icon in the button with a text. */
  iconProps?: QVIconProps
}

const thumb: Insets = { top: 20, right: 10, bottom: 20, left: 10 }

const isPlusRefused = ({ count, maxLimit, plusDisable = false, soldout = false }: QVCountBoxProps) =>
  (count ?? 0) >= (maxLimit ?? Number.POSITIVE_INFINITY) || plusDisable || soldout

const isMinusRefused = ({ count, minLimit = 0, minusDisable = false, soldout = false }: QVCountBoxProps) =>
  (count ?? 0) <= minLimit || minusDisable || soldout

const asksForNumber = ({
  type = 'default',
  textCanClick = false,
  plusDisable,
  minusDisable,
  soldout,
}: QVCountBoxProps) => textCanClick && type === 'default' && !(plusDisable && minusDisable) && !soldout

/** What taps do; made once for a box, so that another handler is no reason to draw it anew. */
function createTaps(latest: RefObject<QVCountBoxProps>) {
  const plus = createRef<View>()
  const getPlusLayout = async () => (plus.current ? measureNode(plus.current) : undefined)
  return {
    plus,
    getPlusLayout,
    async plusCount() {
      const { pluslayout, onPlus, plusDisableClick } = latest.current
      if (isPlusRefused(latest.current)) plusDisableClick?.()
      else if (pluslayout) onPlus?.({ pluslayout: (await getPlusLayout()) ?? null })
      else onPlus?.(null)
    },
    minusCount() {
      const { onMinus, minusDisableClick } = latest.current
      if (isMinusRefused(latest.current)) minusDisableClick?.()
      else onMinus?.()
    },
    onPressCount() {
      const { count, minLimit = 0, maxLimit, onPressNum } = latest.current
      const preCount = count ?? 0
      if (!asksForNumber(latest.current)) return
      getPromptNumber(preCount, { minLimit, maxLimit }, (currentCount) =>
        onPressNum?.({ currentCount, preCount }),
      )
    },
  }
}

/** Sets how many of an item the customer takes. The count itself belongs to the caller. */
export function QVCountBox({ ref, ...props }: QVCountBoxProps) {
  const latest = useLatest(props)
  const [taps] = useState(() => createTaps(latest))
  useImperativeHandle(ref, () => ({ getPlusLayout: taps.getPlusLayout }), [taps])

  const { onPlus, onMinus, onPressNum, plusDisableClick, minusDisableClick, ...look } = props
  const Look = look.type === 'spec' ? SpecBox : Stepper
  return (
    <Look
      {...look}
      taps={taps}
      isPlusDead={isPlusRefused(look) && !plusDisableClick}
      isMinusDead={isMinusRefused(look) && !minusDisableClick}
    />
  )
}

interface LookProps extends Omit<QVCountBoxProps, 'ref'> {
  taps: ReturnType<typeof createTaps>
  /** A tap on the button would do nothing at all. */
  isPlusDead: boolean
  isMinusDead: boolean
}

const plusButton = ({ taps, isPlusDead, hitSlopRn = thumb, customHitSlopRn }: LookProps) => ({
  ref: taps.plus,
  dead: isPlusDead,
  touchArea: customHitSlopRn?.plusHitSlop ?? hitSlopRn,
  onPress: taps.plusCount,
})

const SpecBox = memo(function SpecBox(props: LookProps) {
  return (
    <CountBoxSpecButton
      {...plusButton(props)}
      text={props.specText ?? ''}
      style={props.specStyle}
      textStyle={props.specTextStyle}
      isShowIcon={props.isShowIcon ?? true}
      iconProps={props.iconProps}
    />
  )
}, sameLook)

const Stepper = memo(function Stepper(props: LookProps) {
  const { count, iconSize = DEFAULT_SIZE, textCanClick = false } = props
  const isOpen = Boolean(count || props.minusShow)
  const side = toPoints(iconSize)
  const width = isOpen ? (textCanClick ? 3.5 : 3) * side : side
  const [moves] = useState(wantsMotion)
  // Most boxes of a menu stay at 0 and never need what slides open.
  const hasOpened = useRef(isOpen)
  hasOpened.current ||= isOpen

  const isArrow = props.type === 'arrow'
  // Of something sold out, another choice may still be there behind the arrow.
  const isPale = isPlusRefused(isArrow ? { ...props, soldout: false } : props)
  return (
    <View style={[styles.box, moves && styles.boxSlides, { width, height: side }, props.containerStyle]}>
      <View style={[styles.opening, moves && styles.openingFades, !isOpen && styles.closed]}>
        {hasOpened.current && <MinusAndCount {...props} />}
      </View>
      <CountBoxPlus
        {...plusButton(props)}
        isArrow={isArrow}
        disabled={isPale}
        iconSize={iconSize}
        iconColor={isPale ? (props.plusDisabledIconColor ?? '#CACACA') : (props.plusIconColor ?? '#fff')}
        style={isPale ? props.plusDisabledStyle : props.plusStyle}
      />
    </View>
  )
}, sameLook)

function MinusAndCount({ taps, isMinusDead, ...props }: LookProps) {
  const { iconSize = DEFAULT_SIZE, hitSlopRn = thumb, customHitSlopRn } = props
  const { minus_background_color: background } = props
  const count = props.count || 0
  const isPale = isMinusRefused(props)
  const asks = asksForNumber(props)
  return (
    <>
      <View style={[styles.slot, styles.minusSlot, background && { backgroundColor: background }]}>
        <CountBoxMinus
          dead={isMinusDead}
          touchArea={customHitSlopRn?.minusHitSlop ?? hitSlopRn}
          iconSize={iconSize}
          iconColor={
            isPale ? (props.minusDisableIconColor ?? '#CACACA') : (props.minusIconColor ?? colors.kitRed)
          }
          style={isPale ? props.minusDisableStyle : props.minusStyle}
          onPress={taps.minusCount}
        />
      </View>
      <Pressable
        {...(asks && { accessibilityRole: 'button', accessibilityLabel: `数量${count}，点按修改` })}
        tabIndex={asks ? 0 : -1}
        style={[styles.slot, styles.countSlot, props.textCanClick && styles.wideSlot]}
        onPress={taps.onPressCount}
      >
        <Text
          style={[
            styles.count,
            count >= 100 && { fontSize: rpx(22), lineHeight: toPoints(iconSize) },
            iconSize !== DEFAULT_SIZE && { transform: [{ scale: iconSize / DEFAULT_SIZE }] },
            props.textStyle,
          ]}
        >
          {count}
        </Text>
      </Pressable>
    </>
  )
}

const slide = [300, 'cubic-bezier(0.25, 0.46, 0.45, 0.94)'] as const

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center' },
  boxSlides: transition('width', ...slide),
  opening: { flexDirection: 'row', alignItems: 'center', flex: 1 },
  // As long as the box slides, which its owner may have switched off.
  openingFades: { ...transition('opacity, visibility', ...slide), transitionDuration: 'inherit' },
  // Out of sight only once it has slid shut, and then out of reach as well.
  closed: { opacity: 0, visibility: 'hidden' },
  // While the slots are narrower than their contents, the minus comes out to the left of the count.
  slot: { flex: 1, alignItems: 'flex-end' },
  // A tap beside the minus is meant for it, unless the count takes taps itself.
  minusSlot: { zIndex: 1 },
  countSlot: { alignItems: 'center' },
  wideSlot: { flex: 1.5, zIndex: 1, paddingVertical: 20, marginVertical: -20 },
  count: { fontSize: rpx(30), color: '#333333', textAlign: 'center', whiteSpace: 'nowrap' },
})
