/*
 * Shows a dialog of titles, texts, a custom view and buttons in the middle of a fading layer. The
 * owner calls openAction on the handle, which stores the new content in state and opens the layer;
 * the box is drawn from that state. The buttons and the close mark share one closeAction, which
 * asks the layer to fade out. The content stays in state after closing, which is what lets the
 * dialog open again as it was.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react'
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { FadeInOutLayer, type FadeInOutLayerHandle } from './FadeInOutLayer'

interface TipButton {
  text: string
  /** Runs before the dialog closes. */
  handler?: () => void
  /**
   * Comes last in the label's styles, so its colour wins over the one chosen by the button's
   * position.
   */
  styleInfo?: StyleProp<TextStyle>
  /**
   * Also comes last, and can replace the border and the fill that the position gives.
   */
  containerStyleInfo?: StyleProp<ViewStyle>
}

/**
 * Serves both as the props of the dialog and as the argument of openAction, so every field is
 * optional.
 */
export interface TipContent {
  titleArr?: string[]
  /**
   * A plain string takes the standard look; an object can lay its own style over it.
   */
  descArr?: (string | { text: string; styleInfo?: StyleProp<TextStyle> })[]
  btnArr?: TipButton[]
  /** Stands under the texts. */
  contentView?: ReactNode
  style?: StyleProp<ViewStyle>
  isShowClose?: boolean
  /** The text "false" lifts the dialog above the kit's other layers. */
  useCustomerModal?: boolean | string
  /** Runs for the customer's way back, which does not close the dialog. */
  modalOnRequestClose?: () => void
}

export interface ModalTipHandle {
  /** Without a title, text, button or view of its own it opens with its last content. */
  openAction(content?: TipContent): void
  /**
   * Starts the fade and leaves the content alone, so the texts do not vanish while the dialog is
   * still visible.
   */
  closeAction(): void
}

interface ModalTipProps extends TipContent {
  ref?: Ref<ModalTipHandle>
  useCustomerModal?: boolean
}

/** A dialog in the middle of the screen; its owner opens it with what it says. */
export function ModalTip({ ref, ...props }: ModalTipProps) {
  const layer = useRef<FadeInOutLayerHandle>(null)
  // The props count only as the first content. Later changes to them do not reach the box, apart
  // from useCustomerModal, which is read from the props at every render.
  const [content, setContent] = useState<TipContent>(props)
  const closeAction = () => layer.current?.closeAction()

  // The empty list is enough, since the handle uses only the layer's ref and the state setter, and
  // both stay the same between renders.
  useImperativeHandle(
    ref,
    () => ({
      openAction(next = {}) {
        // New content replaces the old as a whole and is not merged with it: a call with only
        // titleArr drops the earlier buttons. An empty array counts as content too. A call with
        // only isShowClose keeps everything as it was, and its isShowClose is not taken over.
        if (next.titleArr || next.descArr || next.btnArr || next.contentView) setContent(next)
        layer.current?.openAction()
      },
      closeAction,
    }),
    [],
  )

  // The dialog lies among the kit's layers, at 1000, only if the prop is on and the content does
  // not hold the text "false". Without the prop the layer falls back to its own default and lies
  // at 1100, whatever the content says.
  return (
    <FadeInOutLayer
      ref={layer}
      backToClose={false}
      modalOnRequestClose={content.modalOnRequestClose}
      useCustomerModal={props.useCustomerModal && content.useCustomerModal !== 'false'}
    >
      <TipBox {...content} close={closeAction} />
    </FadeInOutLayer>
  )
}

function TipBox({ close, ...content }: TipContent & { close: () => void }) {
  // Missing lists become empty ones, so the counting and mapping below need no checks.
  const { titleArr = [], descArr = [], btnArr = [], contentView, style, isShowClose } = content
  // A title with nothing but buttons below it gets a row of at least 48 points instead of 24. Two
  // titles, or one title with a description, keep the lower rows.
  const isOneTitle = titleArr.length === 1 && descArr.length === 0 && !contentView
  return (
    <View style={[styles.box, style]}>
      {isShowClose && (
        <Pressable accessibilityRole="button" accessibilityLabel="关闭" style={styles.close} onPress={close}>
          <Svg
            width={14}
            height={14}
            viewBox="0 0 14 14"
            stroke="#666"
            strokeWidth={1.4}
            strokeLinecap="round"
          >
            <path d="M2 2L12 12M12 2L2 12" />
          </Svg>
        </Pressable>
      )}
      <ScrollView style={styles.texts} showsVerticalScrollIndicator={false}>
        {titleArr.map((title, index) => (
          <View key={index} style={[styles.titleRow, isOneTitle && styles.onlyTitle]}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
          </View>
        ))}
        {descArr.length > 0 && (
          <View style={styles.descriptions}>
            {descArr.map((line, index) => {
              // Brings both forms of a line to one shape; for a string styleInfo is undefined,
              // which adds no style.
              const { text, styleInfo } = typeof line === 'string' ? { text: line } : line
              return (
                <Text key={index} style={[styles.description, styleInfo]}>
                  {text}
                </Text>
              )
            })}
          </View>
        )}
      </ScrollView>
      {contentView && <ScrollView style={styles.content}>{contentView}</ScrollView>}
      {btnArr.length > 0 && <Buttons btnArr={btnArr} close={close} />}
    </View>
  )
}

function Buttons({ btnArr, close }: { btnArr: TipButton[]; close: () => void }) {
  // Read at each render, so the buttons take the theme colour that holds when they are drawn.
  const primaryColor = ThemeColorManager.getPrimaryColor()
  return (
    <View style={styles.buttons}>
      {btnArr.map(({ text, handler, styleInfo, containerStyleInfo }, index) => {
        // The last button stands out as the filled one, and the others are outlined. With two
        // buttons that is index 1; a single button has index 0 and is filled.
        const isFilled = index === btnArr.length - 1
        return (
          <TouchableOpacity
            key={index}
            accessibilityRole="button"
            activeOpacity={0.8}
            style={[
              styles.button,
              { borderColor: primaryColor, backgroundColor: isFilled ? primaryColor : '#FFFFFF' },
              containerStyleInfo,
            ]}
            onPress={() => {
              // The handler is not awaited: the dialog begins to close as soon as it returns, even
              // if it has started something that takes longer. A button without a handler only
              // closes.
              handler?.()
              close()
            }}
          >
            <Text
              numberOfLines={1}
              style={[styles.label, { color: isFilled ? '#FFFFFF' : primaryColor }, styleInfo]}
            >
              {text}
            </Text>
          </TouchableOpacity>
        )
      })}
    </View>
  )
}

/** In screen points, whatever the screen's width. */
const styles = StyleSheet.create({
  box: {
    width: 270,
    minHeight: 105,
    maxHeight: WINDOW_HEIGHT - 200,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: '#FEFFFE',
  },
  // Room for a thumb around the mark, which lies over the space beside it.
  close: { alignSelf: 'flex-end', zIndex: 1, padding: 10, marginRight: 6, marginBottom: -10 },
  // Long texts scroll: the buttons are the only way out of the dialog.
  texts: { flexGrow: 0, flexShrink: 1, marginTop: 20, paddingHorizontal: 16 },
  titleRow: { minHeight: 24, alignItems: 'center', justifyContent: 'center' },
  onlyTitle: { minHeight: 48 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '500', textAlign: 'center', color: '#030303' },
  descriptions: { marginTop: 6 },
  description: { fontSize: 12, lineHeight: 16, color: colors.textSoft },
  content: { flexGrow: 0, maxHeight: 210, marginHorizontal: 16 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, padding: 16, paddingTop: 20 },
  button: {
    flex: 1,
    minWidth: 110,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 19,
    borderWidth: 1,
  },
  label: { fontSize: 16, lineHeight: 20, fontWeight: '500' },
})
