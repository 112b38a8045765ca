import { useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'
import { elementOf } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'

/**
 * A section that comes late and stands first pushes the others down gently. The answer is the ref of the view
 * that holds the sections.
 *
 * @param keys Of the first two sections.
 * @param room The height of the first, or 0 where the customer has scrolled past it.
 */
export function useRoomAtTop([first, second]: string[], room: number) {
  const view = useRef<View>(null)
  const formerFirst = useRef(first)
  useLayoutEffect(() => {
    const isPushed = second !== undefined && second === formerFirst.current
    formerFirst.current = first
    if (!isPushed || room === 0 || !wantsMotion()) return
    elementOf(view.current)?.animate?.(
      { transform: [`translateY(${-room}px)`, 'none'], clipPath: [`inset(${room}px 0 0)`, 'inset(0)'] },
      { duration: 220, easing: 'ease-out' },
    )
  })
  return view
}
