import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { layers } from '@/common/base-core/theme'
import { SequenceEventCenter } from './SequenceEventCenter'

type ButtonLook = 'red' | 'white' | 'txt'

/** A truthy answer keeps the dialog open. */
type DialogHandler = (...args: any[]) => unknown

interface FrameOptions {
  /** Drawn above every page instead of inside the one that shows it. */
  useRootSiblings?: boolean
  zIndex?: number
  title?: string
  content?: string
  renderContent?: () => ReactNode
  showTop3Dots?: boolean
  top3DotsColor?: string
  /** Shows a cross, which calls `onClosePress`; an `onClose` shows one, too. */
  showClose?: boolean
  onClosePress?: DialogHandler
  onClose?: DialogHandler
  onBGClick?: DialogHandler
  /** The page that showed the dialog has gone and taken it along, unanswered. */
  onGone?: () => void
  showAnimation?: boolean
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  ctnStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  ctnFontStyle?: StyleProp<TextStyle>
  scrollStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  /**
   * For what concerns no page alone: while no view listens yet, the dialog waits for the first one instead of being
   * dropped, and a page that comes over the one with the dialog does not hide it.
   */
  immediately?: boolean
  /** Everything else reaches the view as it is. */
  [option: string]: unknown
}

interface ButtonOptions {
  btnText?: string
  btnType?: ButtonLook
  btnStyle?: StyleProp<ViewStyle>
  btnFontStyle?: StyleProp<TextStyle>
}

interface AlertOptions extends FrameOptions, ButtonOptions {
  btnContainStyle?: StyleProp<ViewStyle>
  onBtnClick?: DialogHandler
}

interface ConfirmOptions extends FrameOptions, ButtonOptions {
  btnDirection?: 'row' | 'column'
  onBtnClick?: DialogHandler
  rightBtnPress?: DialogHandler
  rightBtnContainStyle?: StyleProp<ViewStyle>
  rightBtnFontStyle?: StyleProp<TextStyle>
  lessBtnText?: string
  lessBtnType?: ButtonLook
  lessBtnStyle?: StyleProp<ViewStyle>
  lessBtnFontStyle?: StyleProp<TextStyle>
  onLessBtnClick?: DialogHandler
  leftBtnPress?: DialogHandler
  leftBtnContainStyle?: StyleProp<ViewStyle>
  leftBtnFontStyle?: StyleProp<TextStyle>
}

interface PromptOptions extends FrameOptions, ButtonOptions {
  btnContainStyle?: StyleProp<ViewStyle>
  onBtnClick?: (text: string, event?: unknown) => unknown
  autoFocus?: boolean
  placeholder?: string
  /** The kind of keyboard, such as "number". */
  type?: string
  maxLength?: number
  /** A text that it answers replaces what was typed. */
  onInput?: (text: string, event?: unknown) => unknown
  onBlur?: (event: unknown) => void
  onFocus?: (event: unknown) => void
}

interface DialogButton {
  txt: string
  type?: ButtonLook
  style?: StyleProp<ViewStyle>
  txtStyle?: StyleProp<TextStyle>
  onClick: (event?: unknown) => void
}

interface DialogView {
  btnList: DialogButton[]
  /** What the customer's way back does where there is no cross. */
  onBack?: () => void
  /** A prompt; other dialogs have none. */
  type?: 'input'
  [property: string]: any
}

/** What the view is told. */
export type DialogRecord =
  ({ id: string; eventShow: true; initShow: true } & DialogView) | { id: string; eventShow: false }

type HideDialog = () => void

export const sequenceEventCenter = new SequenceEventCenter<DialogRecord>()

let count = 0

function open(
  options: FrameOptions,
  draw: (closing: (handler?: DialogHandler) => DialogHandler) => DialogView,
): HideDialog {
  const {
    immediately,
    zIndex = layers.dialog,
    showClose,
    onClosePress,
    onClose = showClose ? (onClosePress ?? (() => undefined)) : undefined,
    containerStyle,
    style = containerStyle,
    contentStyle,
    ctnStyle = contentStyle,
    ctnFontStyle,
    onGone,
    ...rest
  } = options
  const id = `confirm_${count++}`
  const viewCount = sequenceEventCenter.getLengthChange()
  let reTrigger: ((record: DialogRecord) => void) | undefined

  function hide() {
    viewCount.off(showOnFirstView)
    reTrigger?.({ id, eventShow: false })
  }
  function closing(handler?: DialogHandler): DialogHandler {
    return (...args) => {
      if (!handler?.(...args)) hide()
    }
  }
  function show() {
    const params: DialogRecord = {
      ...rest,
      immediately,
      zIndex,
      style,
      ctnStyle,
      fontStyle: ctnFontStyle,
      onClose: onClose && closing(onClose),
      onGone() {
        // Nor does it come again with the next view.
        hide()
        onGone?.()
      },
      ...draw(closing),
      id,
      initShow: true,
      eventShow: true,
    }
    reTrigger = sequenceEventCenter.trigger(params)
  }
  function showOnFirstView({ oldVal }: { oldVal: number }) {
    if (oldVal === 0) show()
  }

  if (sequenceEventCenter.getLength() > 0) show()
  else if (immediately) viewCount.on(showOnFirstView)
  return hide
}

function toRecord<Options extends FrameOptions>(options: Options | string): Options {
  return typeof options === 'string' ? ({ title: options } as Options) : options
}

const button = (
  txt: string,
  type: ButtonLook,
  style: StyleProp<ViewStyle>,
  txtStyle: StyleProp<TextStyle>,
  onClick: DialogHandler,
): DialogButton => ({ txt, type, style, txtStyle, onClick })

/** A message with one button; without a text for it there is none. */
export function alert(options: AlertOptions | string): HideDialog {
  const {
    btnText = '知道了',
    btnType = 'red',
    btnContainStyle,
    btnStyle = btnContainStyle,
    btnFontStyle,
    onBtnClick,
    title = '温馨提示',
    ...frame
  } = toRecord(options)
  return open(frame, (closing) => ({
    title,
    showContent: Boolean(frame.content || frame.renderContent),
    btnList: btnText ? [button(btnText, btnType, btnStyle, btnFontStyle, closing(onBtnClick))] : [],
  }))
}

/** A question with two buttons; when one has no text, there is none at all. */
export function confirm(options: ConfirmOptions | string): HideDialog {
  const {
    btnDirection = 'row',
    btnText = '确定',
    btnType = 'red',
    rightBtnContainStyle,
    btnStyle = rightBtnContainStyle,
    rightBtnFontStyle,
    btnFontStyle = rightBtnFontStyle,
    rightBtnPress,
    onBtnClick = rightBtnPress,
    lessBtnText = '取消',
    lessBtnType = btnDirection === 'column' ? 'txt' : 'white',
    leftBtnContainStyle,
    lessBtnStyle = leftBtnContainStyle,
    leftBtnFontStyle,
    lessBtnFontStyle = leftBtnFontStyle,
    leftBtnPress,
    onLessBtnClick = leftBtnPress,
    title = '温馨提示',
    ...frame
  } = toRecord(options)
  return open(frame, (closing) => ({
    title,
    btnDirection,
    onBack: closing(onLessBtnClick),
    showContent: Boolean(frame.content || frame.renderContent),
    btnList:
      btnText && lessBtnText
        ? [
            button(lessBtnText, lessBtnType, lessBtnStyle, lessBtnFontStyle, closing(onLessBtnClick)),
            button(btnText, btnType, btnStyle, btnFontStyle, closing(onBtnClick)),
          ]
        : [],
  }))
}

/** Asks for a line of text. */
export function prompt(options: PromptOptions | string): HideDialog {
  const {
    btnText = '确定',
    btnType = 'red',
    btnContainStyle,
    btnStyle = btnContainStyle,
    btnFontStyle,
    onBtnClick,
    title = '请输入内容',
    type,
    autoFocus = true,
    maxLength = 200,
    showAnimation = false,
    ...frame
  } = toRecord(options)
  let input: { getTxt(): string } | undefined
  const onConfirm = (event?: unknown) =>
    onBtnClick?.(String(input?.getTxt() ?? '').slice(0, maxLength), event)

  return open(frame, (closing) => ({
    title,
    type: 'input',
    iType: type,
    autoFocus,
    maxLength,
    showAnimation,
    showContent: true,
    onInputRef: (handle: typeof input) => {
      input = handle
    },
    btnList: [button(btnText, btnType, btnStyle, btnFontStyle, closing(onConfirm))],
  }))
}
