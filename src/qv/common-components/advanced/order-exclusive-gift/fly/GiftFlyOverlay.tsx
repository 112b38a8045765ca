/*
 * Plays flights in overlays above the window, either as one moving picture or as packets drawn
 * frame by frame. Each play mounts its own overlay and leaves a function in a shared set that ends
 * it; the timer or cancelAll calls that function, which removes the overlay and resolves the
 * promise. The component itself just ties one such player to its own lifetime and hands it out
 * through its ref.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { drawnPicture } from '@/platform/components/CachedImage'
import { mountOverlay } from '@/platform/overlay'
import { GIFT_FLY_GIF_DURATION, type Place, type Rect } from './flyPictures'
import {
  type Flight,
  flightDuration,
  GIFT_FLY_PACKET_COUNT,
  getVanishProgress,
  type Point,
  packetAt,
  packetDrawing,
} from './packetFlight'

type GifPlay = { mode: 'gif'; image: string; rect: Rect; layoutCount: number; duration?: number }
/**
 * The mode may be left out, so a play without one is drawn as packets.
 */
type PacketPlay = { mode?: 'packets'; from: Point; to: Point; image?: string; packetCount?: number } & Place

export interface GiftFlyOverlayHandle {
  /** Plays run side by side. Resolves when this one is over or cancelled. */
  play(options: GifPlay | PacketPlay): Promise<void>
  cancelAll(): void
}

export const GIFT_FLY_PACKET_IMAGE = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100">${packetDrawing}</svg>`,
)

function createPlayer(): GiftFlyOverlayHandle {
  const playing = new Set<() => void>()
  const show = (scene: ReactNode, duration: number) =>
    new Promise<void>((resolve) => {
      const overlay = mountOverlay(
        <View testID="gift-fly" style={[StyleSheet.absoluteFill, styles.stage]}>
          {scene}
        </View>,
      )
      const timer = setTimeout(end, duration)
      // Clearing the timer keeps a cancelled play from ending twice. Cancelling resolves just as
      // running out does, so whoever awaits the play cannot tell them apart.
      function end() {
        clearTimeout(timer)
        playing.delete(end)
        overlay.destroy()
        resolve()
      }
      playing.add(end)
    })
  return {
    play(play) {
      if (play.mode === 'gif') return show(<Gif {...play} />, play.duration ?? GIFT_FLY_GIF_DURATION)
      const flight = {
        from: play.from,
        to: play.to,
        vanish: getVanishProgress(play.layoutCount, play.itemIndex),
      }
      // At least one packet flies, even for a count of 0. Five on a card with one gift last 4 ×
      // 130 for the stagger, about 82 for the way and 90 for the fade, so some 692 ms.
      const count = Math.max(1, play.packetCount ?? GIFT_FLY_PACKET_COUNT)
      return show(<Packets flight={flight} count={count} image={play.image} />, flightDuration(flight, count))
    },
    cancelAll() {
      // Each call deletes its own entry, which a Set allows while it is being walked.
      for (const end of playing) end()
    },
  }
}

/** Draws nothing in its own place: what it is asked to play lies over the whole window. */
export function GiftFlyOverlay({ ref }: { ref: Ref<GiftFlyOverlayHandle> }) {
  const [player] = useState(createPlayer)
  useImperativeHandle(ref, () => player, [player])
  // The cleanup ends what is still playing at unmount, since the overlays are mounted apart from
  // this component and would outlast it.
  useEffect(() => player.cancelAll, [player])
  return null
}

function Gif({ image, rect: { x, y, width, height }, layoutCount }: GifPlay) {
  return (
    <Image
      source={{ uri: image }}
      resizeMode={layoutCount === 2 ? 'contain' : 'stretch'}
      style={{ position: 'absolute', left: x, top: y, width, height }}
    />
  )
}

function Packets({ flight, count, image }: { flight: Flight; count: number; image?: string }) {
  const [time, setTime] = useState(0)
  // Time is read from the clock and not counted in frames, so a slow device skips positions but
  // keeps the duration. The loop has no end of its own and stops when the scene is unmounted.
  useEffect(() => {
    const began = performance.now()
    let frame = requestAnimationFrame(function draw() {
      setTime(performance.now() - began)
      frame = requestAnimationFrame(draw)
    })
    return () => cancelAnimationFrame(frame)
  }, [])
  return [...Array(count).keys()].map((id) => {
    const { x, y, rotate, scale, opacity } = packetAt(flight, id, time)
    // Moving comes first, so that the turn and the shrinking do not bend the path.
    const transform = `translate(${x}px, ${y}px) rotate(${rotate}deg) scale(${scale})`
    const source = { uri: image ?? GIFT_FLY_PACKET_IMAGE.uri }
    return (
      <Image key={id} source={source} resizeMode="contain" style={[styles.packet, { opacity, transform }]} />
    )
  })
}

/**
 * Half the packet's size as negative offsets puts its centre on the origin, so the translation is
 * simply the point on the arc.
 */
const styles = StyleSheet.create({
  stage: { zIndex: 99999, overflow: 'hidden', pointerEvents: 'none' },
  packet: { position: 'absolute', top: -rpx(120), left: -rpx(120), width: rpx(240), height: rpx(240) },
})
