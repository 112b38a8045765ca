import { memo, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { isIOS, rpx } from '@/common/base-core/metrics'
import { transition, wantsMotion } from '@/platform/motion'
import { ConfirmInput, type ConfirmInputProps, type FieldEvent } from './ConfirmInput'
import { PopupContent, type PopupContentProps } from './PopupContent'

type FieldProps = Pick<
  ConfirmInputProps,
  'autoFocus' | 'placeholder' | 'maxLength' | 'password' | 'disabled' | 'onInput' | 'onFocus' | 'onBlur'
>

interface ConfirmPromptProps extends Omit<PopupContentProps, 'onRef' | 'children'>, FieldProps {
  /** The kind of keyboard. */
  iType?: string
  /** The text that the field starts with. */
  content?: string
  /** Of the field. */
  fontStyle?: StyleProp<TextStyle>
  onInputRef?: ConfirmInputProps['onRef']
}

/** The room that the dialog leaves for the keyboard where the phone does not say its height. */
const keyboardHeight = 250

/** Asks for one line of text. */
export const ConfirmPrompt = memo(function ConfirmPrompt(props: ConfirmPromptProps) {
  const { iType, content, fontStyle, onInputRef, onFocus, onBlur, mwStyle, ...rest } = props
  const [paddingBottom, setPaddingBottom] = useState(0)

  const moveFor = (height: number, told?: (event: FieldEvent) => void) => (event: FieldEvent) => {
    if (isIOS) setPaddingBottom(height)
    told?.(event)
  }

  return (
    <PopupContent {...rest} mwStyle={[mwStyle, { paddingBottom }, makingRoom(paddingBottom > 0)]}>
      <View style={styles.row}>
        <ConfirmInput
          {...rest}
          className=""
          accessibilityLabel={rest.title}
          type={iType}
          value={content}
          style={fontStyle}
          onRef={onInputRef}
          onFocus={moveFor(keyboardHeight, onFocus)}
          onBlur={moveFor(0, onBlur)}
        />
      </View>
    </PopupContent>
  )
})

/** A tap on a button takes the focus from the field first: the way down waits until the tap is over. */
const makingRoom = (rising: boolean): ViewStyle => ({
  ...transition('padding-bottom', wantsMotion() ? 200 : 0),
  transitionDelay: rising ? '0ms' : '200ms',
})

const styles = StyleSheet.create({
  // The scroll area around it ends on a whole pixel, which must not be the field's border.
  row: { flexDirection: 'row', justifyContent: 'center', paddingVertical: rpx(4) },
})
