/*
 * Normalises the text of a message dialog and hands it to PopupContent, which owns opening,
 * closing and the card around it. All properties but the text, its replacement and its style pass
 * through untouched, so the buttons and the title are settled further down.
 */
import { memo, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { registerClasses } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'
import { evenLines } from '@/platform/evenLines'
import { paragraphs } from '@/platform/paragraphs'
import { PopupContent, type PopupContentProps } from './PopupContent'

interface ConfirmMessageProps extends Omit<PopupContentProps, 'onRef' | 'children'> {
  content?: string | null
  /** Takes the place of the text. */
  renderContent?: ReactNode | (() => ReactNode)
  fontStyle?: StyleProp<TextStyle>
}

/**
 * Both an HTML break and a Windows line end become one "\n": "a<br/>b" turns into "a\nb". Plain
 * "\n" needs no change.
 */
const lineBreak = /<br\s*\/?>|\r\n/gi

/** A message or a question. */
export const ConfirmMessage = memo(function ConfirmMessage({
  content,
  renderContent,
  fontStyle,
  ...popup
}: ConfirmMessageProps) {
  // Null or undefined, also as the function's answer, falls back to the text; false or an empty
  // string does not, and leaves the body empty.
  const drawn = typeof renderContent === 'function' ? renderContent() : renderContent
  // A missing list counts like an empty one. Without the button row below it the text brings its
  // own bottom margin.
  const isLast = !popup.btnList?.length
  return (
    <PopupContent {...popup}>
      {drawn ?? (
        <Text style={[styles.text, isLast && styles.last, fontStyle]}>
          {paragraphs(content?.replace(lineBreak, '\n') ?? '')}
        </Text>
      )}
    </PopupContent>
  )
})

const styles = StyleSheet.create({
  text: {
    textAlign: 'center',
    ...evenLines,
    fontSize: rpx(28),
    lineHeight: rpx(42),
    color: colors.textSoft,
  },
  last: { marginBottom: rpx(48) },
})

registerClasses({ 'bc-confirm-t': styles.text })
