/*
 * Flies a half picture between a card and the half's window, on an overlay instead of in the
 * half's own tree. For each new flight the host measures the window and mounts a plane, which is
 * destroyed when the flight changes or the host goes. The plane waits unseen until its picture has
 * loaded or failed, then moves and reports its take-off, and reports again at the end.
 */
import { type RefObject, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { mountOverlay } from '@/platform/overlay'
import { useLatest } from '@/platform/useLatest'
import type { Position } from '@/qv/product-detail/halves/pizza'
import { positionOf } from '@/qv/product-detail/halves/positionOf'
import { HalfPicture } from './HalfPicture'
import { useMotion } from './useMotion'

/** A taste's picture on its way from its card to its half, or landing back on the card. */
export interface Flight {
  src: string
  /** Of the card. */
  pos: Position
  isLanding: boolean
}

interface PlaneProps {
  flight: Flight
  isRight: boolean
  onTakeOff(): void
  onTransitionEnd(): void
}

/** Flies above the whole screen, so that the picture can cross from the list to the half's window. */
export function PlaneViewHost({ pane, ...plane }: PlaneProps & { pane: RefObject<View | null> }) {
  // The callbacks may be new on each render; as dependencies of the effect they would mount the
  // plane anew in mid-flight.
  const latest = useLatest(plane)
  const { flight } = plane
  useEffect(
    () =>
      mountOverlay(<PlaneView {...latest.current} des={positionOf(pane.current) ?? flight.pos} />).destroy,
    [flight, pane],
  )
  return null
}

function framesOf({ pos, isLanding }: Flight, des: Position): Keyframe[] {
  const onCard = { transform: `translate(${pos[0]}px, ${pos[1]}px) scale(0.5)`, opacity: 0 }
  const inWindow = { transform: `translate(${des[0]}px, ${des[1]}px) scale(1)`, opacity: 1 }
  // The middle frame sets opacity alone, so the movement runs on through it: of 400 ms, the 100
  // nearest the card are invisible.
  return isLanding
    ? [inWindow, { opacity: 0, offset: 0.75 }, onCard]
    : [onCard, { opacity: 0, offset: 0.25 }, inWindow]
}

function PlaneView({ flight, des, isRight, onTakeOff, onTransitionEnd }: PlaneProps & { des: Position }) {
  const [isLoaded, setIsLoaded] = useState(false)
  const view = useMotion(
    isLoaded,
    framesOf(flight, des),
    { duration: 400, easing: 'ease-in-out' },
    onTransitionEnd,
  )
  function takeOff() {
    setIsLoaded(true)
    onTakeOff()
  }
  return (
    <View ref={view} style={styles.plane}>
      <HalfPicture src={flight.src} isRight={isRight} onShown={takeOff} />
    </View>
  )
}

const styles = StyleSheet.create({
  plane: { position: 'absolute', top: 0, left: 0, opacity: 0, pointerEvents: 'none' },
})
