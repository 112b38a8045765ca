import { memo, type RefObject, useContext, useLayoutEffect, useRef } from 'react'
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { elementOf } from '@/platform/element'
import { ColorMaskContext, DataContext, type FadeRange } from './contexts'
import { useDataContext } from './dataHelper'

/**
 * Shows the view from nothing at `startTop` to full at `endTop`; the other way round when the end lies above the
 * start. The view itself is not drawn again as the content scrolls.
 */
function useOpacity(view: RefObject<View | Text | null>, { startTop = 0, endTop = 300 }: FadeRange) {
  const offset = useContext(DataContext)
  useLayoutEffect(() => {
    const { style } = elementOf(view.current)!
    function show() {
      const shown = ((offset.get() ?? startTop) - startTop) / (endTop - startTop)
      style.opacity = String(Math.min(1, Math.max(0, shown)))
    }
    show()
    return offset.on(show)
  }, [view, offset, startTop, endTop])
}

interface AniColorMaskProps {
  color?: string
  style?: StyleProp<ViewStyle>
}

export const AniColorMask = memo(function AniColorMask({ color = colors.surface, style }: AniColorMaskProps) {
  const mask = useRef<View>(null)
  useOpacity(mask, useDataContext(ColorMaskContext))
  return <View ref={mask} style={[style, { pointerEvents: 'none', backgroundColor: color }]} />
})

interface AniTextProps extends FadeRange {
  txt?: string
  style?: StyleProp<TextStyle>
}

export const AniText = memo(function AniText({ txt = '', style, ...range }: AniTextProps) {
  const text = useRef<Text>(null)
  useOpacity(text, range)
  return (
    <Text ref={text} style={style}>
      {txt}
    </Text>
  )
})
