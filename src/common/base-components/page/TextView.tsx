/*
 * Draws one text from `desc` or, only when that is null or undefined, from the children, so a
 * `desc` of 0 is still shown.
 */
import type { ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle } from 'react-native'
import { classStyles } from '@/common/base-core/styleClasses'

interface TextViewProps {
  desc?: ReactNode
  children?: ReactNode
  numberOfLines?: number
  style?: StyleProp<TextStyle>
  'my-class'?: string
}

/** A text, given as `desc` or as what the element holds. */
export function TextView({ desc, children, numberOfLines, style, 'my-class': className }: TextViewProps) {
  // `style` comes after the class styles and overrides them.
  return (
    <Text numberOfLines={numberOfLines} style={[classStyles(className), style]}>
      {desc ?? children}
    </Text>
  )
}
