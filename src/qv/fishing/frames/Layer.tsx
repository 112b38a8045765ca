import { createContext, type ReactNode, useContext, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { transition, useTransition } from '@/platform/motion'

/** Whether the offer is on its way out, and who hears when it is gone. */
export const Leaving = createContext<{ closed: boolean; onGone?: () => void }>({ closed: false })

interface LayerProps {
  /** What the customer would call it. */
  label: string
  /** How dark the page beneath becomes, from 0 to 1. */
  dimming?: number
  /** How its content looks where it comes from and goes to. */
  away: Keyframe
  /** Of the box around the content, and of the content. */
  boxStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  /** Also for the customer's way back. */
  onClose(): void
  /** Lies between the mask and the content. */
  behind?: ReactNode
  children: ReactNode
}

const duration = 240

/** What every offer lies on: a dark mask above the page. */
export function Layer({
  label,
  dimming = 0.65,
  away,
  boxStyle,
  style,
  onClose,
  behind,
  children,
}: LayerProps) {
  const leaving = useContext(Leaving)
  const fading = [
    transition('background-color', duration),
    { backgroundColor: `rgba(0, 0, 0, ${leaving.closed ? 0 : dimming})` },
  ]
  return (
    <ModalWrapper
      useBackHandler={!leaving.closed}
      onBack={onClose}
      wrapStyle={fading}
      style={boxStyle}
      viewProps={{ 'aria-label': label }}
    >
      {behind}
      <Content away={away} style={style} {...leaving}>
        {children}
      </Content>
    </ModalWrapper>
  )
}

interface ContentProps extends Pick<LayerProps, 'away' | 'style' | 'children'> {
  closed: boolean
  onGone?: () => void
}

function Content({ away, style, closed, onGone, children }: ContentProps) {
  const content = useRef<View>(null)
  useTransition(content, { away, duration, closed, onGone })
  return (
    <View ref={content} style={style}>
      {children}
    </View>
  )
}
