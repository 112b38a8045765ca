import type { ComponentProps } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { Picture } from '@/platform/components/CachedImage'
import type { QVCountBoxProps } from '@/qv/common-components/common/count-box/QVCountBox'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { QVTag } from '@/qv/common-components/common/tag/QVTag'

export interface SelectorProps {
  /** Anything else is the picture layout. */
  type?: 'image' | 'text' | 'count' | 'text-count'
  style?: StyleProp<ViewStyle>
  onClick?: () => void
  soldout?: boolean
  /** A sold-out option can still be chosen, to ask for a reminder. */
  allowSoldOutClick?: boolean
  disabled?: boolean
  isSelected?: boolean
  title?: string
  desc?: string
  /** Address of the icon that says how hot it is. */
  hotLevel?: string
  showAttrIcon?: boolean
  /** "1" is ready within minutes. */
  lightningTake?: string
  tagText?: string
  tagTextMaxNum?: number
  tagProps?: ComponentProps<typeof QVTag>
  src?: string
  defaultImg?: Picture
  /** Yuan that it costs more. */
  price?: string | number
  minPlusLabel?: string
  showVip?: string | boolean
  isAppVip?: string
  /** It is a fixed part of the product. */
  is_contain?: boolean
  /** It is chosen singly, without a stepper. */
  isRadio?: boolean
  count?: number
  onPlus?: () => void
  onMinus?: () => void
  countConfig?: QVCountBoxProps
  selectedColor?: string
  unSelectColor?: string
  selectedTextColor?: string
  unSelectTextColor?: string
  textSelectorStyle?: StyleProp<ViewStyle>
}

export const hasStepper = ({ type, isRadio, is_contain }: SelectorProps) =>
  type === 'count' || (type === 'text-count' && !isRadio && !is_contain)

export const isChosen = (props: SelectorProps) => Boolean(hasStepper(props) ? props.count : props.isSelected)

/** The colours of border and text. Only under a picture does a sold-out title turn grey. */
export function colorsOf(props: SelectorProps) {
  const primary = ThemeColorManager.getPrimaryColor()
  const { selectedColor = primary, selectedTextColor = primary, type, soldout } = props
  const { unSelectColor = '#DDDDDD', unSelectTextColor = '#111111' } = props
  if (isChosen(props)) return { borderColor: selectedColor, color: selectedTextColor }
  return {
    borderColor: unSelectColor,
    color: soldout && !type?.startsWith('text') ? '#A0A0A0' : unSelectTextColor,
  }
}
