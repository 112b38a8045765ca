import { memo, useMemo } from 'react'
import { Animated, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { ColorMaskContext, DataContext, type FadeRange } from './contexts'
import { useDataContext } from './dataHelper'

/** From nothing at `startTop` to full at `endTop`; the other way round when the end lies above the start. */
function useOpacity({ startTop = 0, endTop = 300 }: FadeRange) {
  const offset = useDataContext(DataContext, Object.is)
  return useMemo(
    () =>
      offset?.interpolate({
        inputRange: [Math.min(startTop, endTop), Math.max(startTop, endTop)],
        outputRange: startTop < endTop ? [0, 1] : [1, 0],
        extrapolate: 'clamp',
      }) ?? 0,
    [offset, startTop, endTop],
  )
}

interface AniColorMaskProps {
  color?: string
  style?: StyleProp<ViewStyle>
}

export const AniColorMask = memo(function AniColorMask({ color = colors.surface, style }: AniColorMaskProps) {
  const opacity = useOpacity(useDataContext(ColorMaskContext))
  return <Animated.View style={[style, { pointerEvents: 'none', backgroundColor: color, opacity }]} />
})

interface AniTextProps extends FadeRange {
  txt?: string
  style?: StyleProp<TextStyle>
}

export const AniText = memo(function AniText({ txt = '', style, ...range }: AniTextProps) {
  const opacity = useOpacity(range)
  return <Animated.Text style={[style, { opacity }]}>{txt}</Animated.Text>
})
