import { type RefObject, useEffect, useLayoutEffect, useMemo, useRef } from 'react'
import { PanResponder, type View } from 'react-native'
import { enter, isThrownAway } from '@/common/base-components/sheetFeel'
import { screen } from '@/common/base-core/metrics'
import { offKeyboardHeightChange, onKeyboardHeightChange, riseForKeyboard } from '@/platform/keyboard'
import { glide } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

const { duration } = enter

/** Lets the sheet go on with the speed it has, in points per millisecond. */
const leave = (speed: number) => ({
  duration,
  easing: `cubic-bezier(0.4, ${Math.min(1, (0.4 * speed * duration) / (1.2 * screen.height))}, 0.8, 0.6)`,
})

interface SheetMotion {
  fromBelow: boolean
  opened: boolean
  leaving: boolean
  /** New for every opening, also for that of an open sheet. */
  options: object
  onSlideEnd: () => void
  /** Without it the sheet does not follow a finger. */
  onDraggedAway?: () => void
}

/** Slides the sheet in and out with its mask, and lets a finger on its head take it along. */
export function useSheetMotion(motion: SheetMotion) {
  const { fromBelow, opened, leaving, options } = motion
  const mask = useRef<View>(null)
  const slider = useRef<View>(null)
  const latest = useLatest(motion)
  const resting = useRef(false)
  const speed = useRef(1)
  const side = fromBelow ? 1 : -1

  useLayoutEffect(() => {
    if (!opened) return
    resting.current = false
    const timing = leaving ? leave(speed.current) : enter
    speed.current = 1
    glide(mask.current, { opacity: leaving ? 0 : 1 }, timing)
    return glide(
      slider.current,
      { transform: `translateY(${leaving ? side * 120 : 0}%)` },
      {
        ...timing,
        onEnd() {
          resting.current = true
          latest.current.onSlideEnd()
        },
      },
    )
  }, [opened, leaving, options])

  const dragHandlers = useMemo(() => {
    const follow = (distance: number, timing = { duration: 0 }) => {
      // A sheet that is closed under the finger slides on: taken back, it would never tell its end.
      if (!resting.current) return
      glide(slider.current, { transform: `translateY(${side * distance}px)` }, timing)
      glide(mask.current, { opacity: 1 - distance / (1.2 * screen.height) }, timing)
    }
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) =>
        resting.current && Boolean(latest.current.onDraggedAway) && side * dy > Math.max(4, Math.abs(dx)),
      onPanResponderMove: (_event, { dy }) => follow(Math.max(0, side * dy)),
      onPanResponderRelease: (_event, { dy, vy }) => {
        if (!isThrownAway(side * dy, side * vy)) return follow(0, enter)
        speed.current = Math.max(1, side * vy)
        latest.current.onDraggedAway?.()
      },
      onPanResponderTerminate: () => follow(0, enter),
    }).panHandlers
  }, [side])

  return { mask, slider, dragHandlers }
}

/** Raises a sheet at the lower edge while a keyboard would cover the text field in use. */
export function useRoomForKeyboard(sheet: RefObject<View | null>, fromBelow: boolean) {
  const height = useRef(0)
  const makeRoom = () => {
    const rise = riseForKeyboard(sheet.current, height.current)
    glide(sheet.current, { transform: `translateY(${-rise}px)` }, enter)
  }
  useEffect(() => {
    if (!fromBelow) return
    const keyboardMoved = (event: { height: number }) => {
      height.current = event.height
      makeRoom()
    }
    onKeyboardHeightChange(keyboardMoved)
    return () => offKeyboardHeightChange(keyboardMoved)
  }, [fromBelow])
  /** For when another field takes the focus. */
  return () => height.current > 0 && makeRoom()
}
