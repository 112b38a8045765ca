import { type ReactNode, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { PanResponder, StyleSheet, View } from 'react-native'
import { glide } from '@/platform/motion'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'

export interface CarouselMotion {
  vertical?: boolean
  /** After the last page comes the first. */
  circular?: boolean
  autoplay?: boolean
  /** Milliseconds that a page stays when they turn by themselves. */
  interval?: number
  disableTouch?: boolean
  /** The first and the last page follow the finger a little way. */
  bounces?: boolean
}

interface CarouselProps extends CarouselMotion {
  pages: { key: string; content: ReactNode }[]
  /** The page in front; the customer may turn to another one. */
  current?: number
  /** The length of a page, and the place of the one in front, in percent of the carousel's length. */
  pageLength?: number
  lead?: number
  onChange: (index: number) => void
}

const isByKeyboard = (target: unknown) => (target as Element).matches(':focus-visible')

const modulo = (value: number, count: number) => ((value % count) + count) % count

/** Pages side by side, of which one is in front. */
export function Carousel({
  pages,
  current = 0,
  pageLength = 100,
  lead = 0,
  vertical = false,
  circular = false,
  autoplay = false,
  interval = 5000,
  disableTouch = false,
  bounces = true,
  onChange,
}: CarouselProps) {
  const count = pages.length
  const isEndless = circular && count > 1
  const track = useRef<View>(null)
  /** Counts on from turn to turn, so that the way from the last page to the first is as short as any other. */
  const [lastTurn, setTurn] = useState(current)
  /** Where the only other page of two stands: before the one in front, or after it. */
  const [side, setSide] = useState(-1)
  const [held, setHeld] = useState(false)
  /** The keyboard is at something on a page. */
  const [isInUse, setInUse] = useState(false)
  const isSeen = usePageVisible()
  // Pages may have gone since.
  const turn = isEndless ? lastTurn : Math.max(0, Math.min(lastTurn, count - 1))
  const index = modulo(turn, Math.max(1, count))

  function move(drag: number, duration: number) {
    const place = `calc(${lead - turn * pageLength}% + ${drag}px)`
    glide(
      track.current,
      { transform: vertical ? `translateY(${place})` : `translateX(${place})` },
      { duration, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' },
    )
  }
  function go(step: number) {
    setSide(step > 0 ? -1 : 1)
    setTurn(turn + step)
    onChange(modulo(turn + step, count))
  }
  function goNext() {
    go(isEndless || index < count - 1 ? 1 : -index)
  }
  const latest = useLatest({ move, go, goNext, index, count, isEndless })

  const isPlaced = useRef(false)
  useLayoutEffect(() => {
    move(0, isPlaced.current ? 360 : 0)
    isPlaced.current = true
  }, [turn, lead, pageLength, vertical])

  useEffect(() => {
    if (current !== latest.current.index) setTurn(turn + current - index)
  }, [current])

  useEffect(() => {
    if (!autoplay || count < 2 || held || isInUse || !isSeen) return
    const timer = setTimeout(() => latest.current.goNext(), interval)
    return () => clearTimeout(timer)
  }, [autoplay, count, held, isInUse, isSeen, interval, turn])

  const dragHandlers = useMemo(() => {
    if (disableTouch) return undefined
    const along = ({ dx, dy }: { dx: number; dy: number }) => (vertical ? dy : dx)
    const across = ({ dx, dy }: { dx: number; dy: number }) => (vertical ? dx : dy)
    /** There is a page on the side that the finger uncovers. */
    const leads = (distance: number) => {
      const { index, count, isEndless } = latest.current
      return isEndless || (distance < 0 ? index < count - 1 : index > 0)
    }
    const release = () => {
      setHeld(false)
      latest.current.move(0, 240)
    }
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, gesture) =>
        latest.current.count > 1 && Math.abs(along(gesture)) > Math.max(4, Math.abs(across(gesture))),
      onPanResponderGrant: () => setHeld(true),
      onPanResponderMove: (_event, gesture) => {
        const distance = along(gesture)
        setSide(distance < 0 ? 1 : -1)
        latest.current.move(leads(distance) ? distance : bounces ? distance / 3 : 0, 0)
      },
      onPanResponderRelease: (_event, gesture) => {
        const distance = along(gesture)
        const speed = vertical ? gesture.vy : gesture.vx
        const isThrown = Math.abs(speed) > 0.3 && speed * distance > 0
        if (!leads(distance) || (!isThrown && Math.abs(distance) < 80)) return release()
        setHeld(false)
        latest.current.go(distance < 0 ? 1 : -1)
      },
      onPanResponderTerminate: release,
    }).panHandlers
  }, [vertical, disableTouch, bounces])

  /** The place that is nearest to the front of all that the page could have. */
  function slotOf(page: number): number {
    if (!isEndless) return page
    const ahead = modulo(page - turn, count)
    const isBehind = 2 * ahead > count || (2 * ahead === count && side < 0)
    return turn + ahead - (isBehind ? count : 0)
  }

  function bringToFront(page: number) {
    setInUse(true)
    if (page !== index) go(slotOf(page) - turn)
  }

  return (
    <View
      {...dragHandlers}
      style={[StyleSheet.absoluteFill, styles.frame, !disableTouch && (vertical ? touch.down : touch.across)]}
    >
      <View ref={track} style={[StyleSheet.absoluteFill, held && styles.held]}>
        {pages.map(({ key, content }, page) => {
          const place = `${slotOf(page) * pageLength}%` as const
          const length = `${pageLength}%` as const
          return (
            <View
              key={key}
              onFocus={({ target }) => isByKeyboard(target) && bringToFront(page)}
              onBlur={() => setInUse(false)}
              style={[
                styles.page,
                vertical ? { top: place, height: length } : { left: place, width: length },
              ]}
            >
              {content}
            </View>
          )
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  // Only the track moves: a browser would scroll what is merely hidden to where the keyboard is.
  frame: { overflow: 'clip' as 'hidden' },
  page: { position: 'absolute', width: '100%', height: '100%' },
  // What lies on a page would take the end of a drag for a tap.
  held: { pointerEvents: 'none' },
})

/** The page beneath keeps the movements that are not the carousel's. */
const touch = {
  across: { touchAction: 'pan-y' },
  down: { touchAction: 'pan-x' },
}
