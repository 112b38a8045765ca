import { useLayoutEffect, useRef } from 'react'
import { Text, type TextProps } from 'react-native'
import { elementOf } from '@/platform/element'

/** One line that becomes smaller where it would be cut off. */
export function FittedText(props: TextProps) {
  const text = useRef<Text>(null)
  useLayoutEffect(() => {
    const line = elementOf(text.current)
    if (!line) return
    line.style.fontSize = ''
    const share = line.clientWidth / line.scrollWidth
    // Both widths are rounded: without a little less, a fraction of a point would still cut the line off.
    if (share < 1)
      line.style.fontSize = `${Number.parseFloat(getComputedStyle(line).fontSize) * share * 0.99}px`
  })
  return <Text ref={text} numberOfLines={1} {...props} />
}
