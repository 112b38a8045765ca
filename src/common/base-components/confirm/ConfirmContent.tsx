import { type ComponentProps, memo, type ReactNode, useRef } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import type { ExButton } from '@/common/base-components/buttons'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { useTransition } from '@/platform/motion'
import { PopupBody } from './PopupBody'
import { useData } from './useData'

/** A button of a dialog: its label, unless it has a key, tells it from the others. */
export interface ButtonRecord extends Omit<ComponentProps<typeof ExButton>, 'key'> {
  key?: string
}

export interface ConfirmContentProps {
  /** Off: the body is there at once. */
  showAnimation?: boolean
  /** The children stand alone, without title and scroll area. */
  custom?: boolean
  title?: string
  titleStyle?: StyleProp<TextStyle>
  showContent?: boolean
  scrollY?: boolean
  scrollStyle?: StyleProp<ViewStyle>
  ctnStyle?: StyleProp<ViewStyle>
  /** Of the card. */
  style?: StyleProp<ViewStyle>
  className?: string
  showTop3Dots?: boolean
  top3DotsColor?: string
  /** Shows a cross that calls it. */
  onClose?: () => void
  btnList?: ButtonRecord[]
  btnDirection?: 'row' | 'column'
  renderTitle?: ReactNode
  renderScrollViewBottom?: ReactNode
  renderBottom?: ReactNode
  children?: ReactNode
}

const from = { opacity: 0, transform: 'scale(0.92)' }

/** The body of every dialog, coming in. */
export const ConfirmContent = memo(
  function ConfirmContent({ showAnimation = true, ...props }: ConfirmContentProps) {
    const box = useRef<View>(null)
    useTransition(box, { away: showAnimation ? from : {}, duration: 220 })
    return (
      <View ref={box}>
        <PopupBody {...useData(props)} />
      </View>
    )
  },
  shallowEqualCreator(['style', 'scrollStyle', 'titleStyle', 'ctnStyle']),
)
