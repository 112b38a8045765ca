import { useLayoutEffect, useRef } from 'react'
import type { Text, TextStyle } from 'react-native'

/** For a short centred text of several lines: none of them is left with a word or two. */
export const evenLines: TextStyle = { textWrap: 'balance' }

/** For such a text in a box that is as wide as it: takes it in as far as its lines, which leave room at their sides. */
export function useSnugText(content: unknown) {
  const text = useRef<Text>(null)
  useLayoutEffect(() => {
    const element = text.current as HTMLElement | null
    if (!element) return
    element.style.width = ''
    const lines = document.createRange()
    lines.selectNodeContents(element)
    const { width } = lines.getBoundingClientRect()
    if (width > 0) element.style.width = `${Math.ceil(width)}px`
  }, [content])
  return text
}
