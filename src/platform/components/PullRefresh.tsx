import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { elementOf, isAtTop } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import { whenLifted } from '@/platform/whenLifted'

/** The height that the content makes room for while it is refreshed, and that a pull must reach. */
const room = 64

interface PullRefreshProps {
  refreshing: boolean
  onRefresh: () => void
  /** Of the spinner. */
  color?: string
  title?: string
  titleColor?: string
  /** Stands in place of the spinner. */
  control?: ReactNode
  /** Whether something in the content has taken the touch that began so for itself. */
  isClaimed?: (start: TouchEvent) => boolean
  /** Something that scrolls, or holds what does. */
  children: ReactNode
}

/** The further the finger goes, the less the content follows. */
const follow = (distance: number) => 2.4 * room * (1 - Math.exp(-distance / 180))

/** Lets the customer pull content down to refresh it. */
export function PullRefresh({
  refreshing,
  onRefresh,
  color = '#999999',
  title,
  titleColor = color,
  control,
  isClaimed,
  children,
}: PullRefreshProps) {
  const frame = useRef<View>(null)
  const sign = useRef<View>(null)
  const content = useRef<View>(null)
  const latest = useLatest({ refreshing, onRefresh, isClaimed })

  function place(offset: number, gliding: boolean) {
    const { style } = elementOf(content.current)!
    style.transition = gliding && wantsMotion() ? 'transform 240ms cubic-bezier(0.2, 0.8, 0.2, 1)' : ''
    style.transform = offset > 0 ? `translateY(${offset}px)` : ''
    // Content without a ground of its own would let it shine through.
    elementOf(sign.current)!.style.opacity = String(Math.min(1, offset / room))
  }

  useLayoutEffect(() => place(refreshing ? room : 0, true), [refreshing])

  useEffect(() => {
    const element = elementOf(frame.current)!
    let start: Touch | undefined
    let began: TouchEvent
    let offset = 0

    const onStart = (event: TouchEvent) => {
      const { target, touches } = event
      // A second finger changes nothing about the pull of the first.
      if (touches.length > 1 && offset > 0) return
      began = event
      const ready = !latest.current.refreshing && touches.length === 1 && isAtTop(target as Element, element)
      start = ready ? touches[0] : undefined
      offset = 0
      whenLifted(event, onEnd)
    }
    const onMove = (event: TouchEvent) => {
      if (!start) return
      const down = event.touches[0].clientY - start.clientY
      const aside = Math.abs(event.touches[0].clientX - start.clientX)
      // The first movement decides whose gesture it is.
      if (offset === 0 && (down <= aside || latest.current.isClaimed?.(began))) {
        start = undefined
        return
      }
      event.preventDefault()
      offset = follow(Math.max(0, down))
      place(offset, false)
    }
    const onEnd = () => {
      if (!start || offset === 0) return
      start = undefined
      if (offset >= room) latest.current.onRefresh()
      place(0, true)
    }

    element.addEventListener('touchstart', onStart, { passive: true })
    element.addEventListener('touchmove', onMove, { passive: false })
    return () => {
      start = undefined
      element.removeEventListener('touchstart', onStart)
      element.removeEventListener('touchmove', onMove)
    }
  }, [])

  return (
    <View ref={frame} style={styles.frame}>
      <View ref={sign} style={styles.sign} aria-hidden={!refreshing}>
        {control ?? <ActivityIndicator color={color} />}
        {title && <Text style={[styles.title, { color: titleColor }]}>{title}</Text>}
      </View>
      <View ref={content} style={styles.content}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  sign: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: room,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginTop: 4, fontSize: 12 },
  content: { flex: 1 },
})
