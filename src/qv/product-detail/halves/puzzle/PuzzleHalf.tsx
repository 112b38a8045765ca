/*
 * Draws one half and hands its picture over between the window and a flying plane. A new `half`
 * object starts a flight if it has a position. On the way in, the end of the flight fills the
 * window, and the window's picture, once shown, dismisses the plane. On the way back, the plane's
 * take-off empties the window and its end dismisses it.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { Half } from '@/qv/product-detail/halves/pizza'
import { HalfPicture } from './HalfPicture'
import { type Flight, PlaneViewHost } from './PlaneView'
import { EmptyHalf, HalfBase, PuzzleCheese } from './pictures'
import { TipButton } from './TipButton'

interface PuzzleHalfProps {
  half: Half
  isRight?: boolean
  hasCheese: boolean
  showCloseBtn?: boolean
  onClose(): void
}

interface Showing {
  half: Half
  /** The picture in the window, which follows the half's taste by the length of a flight. */
  showSrc?: string
  flight?: Flight
}

function showingOf(half: Half, shownBefore?: string): Showing {
  const { src, pos } = half
  // A new taste leaves `showSrc` out, so the window stays empty until the plane arrives. A half
  // that was emptied keeps the old picture there until the plane has loaded it too.
  if (pos && src) return { half, flight: { src, pos, isLanding: false } }
  if (pos && shownBefore)
    return { half, showSrc: shownBefore, flight: { src: shownBefore, pos, isLanding: true } }
  return { half, showSrc: src }
}

export function PuzzleHalf({ half, isRight = false, hasCheese, showCloseBtn, onClose }: PuzzleHalfProps) {
  const pane = useRef<View>(null)
  const [showing, setShowing] = useState<Showing>({ half, showSrc: half.src })
  // Set while rendering, so that the old state is never painted with the new half. The comparison
  // is by identity: an equal copy of a half with a `pos` would fly again.
  if (showing.half !== half) setShowing(showingOf(half, showing.showSrc))
  const { showSrc, flight } = showing
  // A late callback from a plane or picture of an earlier half finds another half in the state and
  // changes nothing.
  const change = (fields: Partial<Showing>) =>
    setShowing((now) => (now.half === half ? { ...now, ...fields } : now))
  // An arriving taste gets its tag only when its picture is in the window; an emptied half has no
  // title and loses it at once.
  const hasTag = Boolean(showSrc && half.title)

  // Plane and window hand the picture to each other only once the other shows it, so that it never blinks.
  return (
    <View role="group" aria-label={isRight ? '右半边' : '左半边'} style={styles.half}>
      {!hasTag && <EmptyHalf isRight={isRight} />}
      <HalfBase isRight={isRight} />
      <View ref={pane} style={[styles.window, isRight ? styles.right : styles.left]}>
        {showSrc && (
          <HalfPicture src={showSrc} isRight={isRight} onShown={() => change({ flight: undefined })} />
        )}
      </View>
      {hasTag && (
        <TipButton text={half.title ?? ''} isRight={isRight} showCloseBtn={showCloseBtn} reset={onClose} />
      )}
      {hasCheese && <PuzzleCheese isRight={isRight} />}
      {flight && (
        <PlaneViewHost
          flight={flight}
          pane={pane}
          isRight={isRight}
          onTakeOff={() => change({ showSrc: undefined })}
          onTransitionEnd={() => change(flight.isLanding ? { flight: undefined } : { showSrc: flight.src })}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  half: { width: rpx(300), height: rpx(340) },
  window: { position: 'absolute', width: rpx(150), height: rpx(300) },
  left: { left: rpx(138), top: rpx(18) },
  right: { left: rpx(14), top: rpx(5) },
})
