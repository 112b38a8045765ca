/*
 * Turns three strips of prize pictures and stops them one after another, on the same picture for a
 * win and on three different ones otherwise. useRound calls start, which sets the drums running,
 * and land, which works out a stop for each. The drums move their strips themselves; state holds
 * what is rendered: the pictures, the blur and the win.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { type GamePrize, type LuckyGameProps, pause, useRound } from '@/common/lucky-game/game'
import { Sparks } from '@/common/lucky-game/Sparks'
import { CachedImage, type Picture } from '@/platform/components/CachedImage'
import { transition } from '@/platform/motion'
import { createDrum, symbolHeight } from './drum'
import { drumShade, fillers, rush, stopLine } from './images/pictures'
import { SlotReel } from './SlotReel'
import { SlotSpinButton } from './SlotSpinButton'

type Face = string | Picture

const reels = [0, 1, 2]
/** More would only make the strips longer: a drum that turns is too fast to count them. */
const mostFaces = 6
/** Between the stops of two drums. */
const stagger = 320

/**
 * One for each drum. Six faces in the third order are 1, 3, 5, 0, 2, 4.
 */
const orders: ((faces: Face[]) => Face[])[] = [
  (faces) => faces,
  (faces) => faces.toReversed(),
  (faces) => [...faces.filter((_, index) => index % 2), ...faces.filter((_, index) => index % 2 === 0)],
]

/** Each drum has the prizes in another order, and of many prizes another part. */
function facesOf(prizes: readonly GamePrize[]): Face[][] {
  const pictures: Face[] = [...new Set(prizes.map(({ image }) => image))]
  // With fewer than three pictures the drums could not show different ones at rest.
  const all = pictures.length < reels.length ? [...pictures, ...fillers] : pictures
  return reels.map((reel) => {
    // Of ten pictures the drums get 0 to 5, 4 to 9, and 8, 9, 0 to 3, before each puts them in its
    // order.
    const first = (reel * 4) % all.length
    const own = all.length > mostFaces ? [...all.slice(first), ...all].slice(0, mostFaces) : all
    return orders[reel](own)
  })
}

/** The drums with this picture on each of them, in the place of another one where it is missing. */
const withFace = (faces: Face[][], face: Face) =>
  faces.map((own) => (own.includes(face) ? own : own.with(own.length - 1, face)))

/** For each drum the place of a picture that no other one shows: what a machine at rest shows, and one without a prize. */
function apart(faces: Face[][]): number[] {
  const shown: Face[] = []
  return faces.map((own) => {
    // The first face that no earlier drum shows. Ten pictures give the places 0, 0 and 1, since
    // the third drum begins with 9, which the second one already shows.
    const place = own.findIndex((face) => !shown.includes(face))
    shown.push(own[place])
    return place
  })
}

/** Three drums that stop on what the customer has won. */
export function SlotMachine({
  params,
  prizes,
  background,
  chances,
  cost,
  disabled = false,
  ...draw
}: LuckyGameProps) {
  const usual = useMemo(() => facesOf(prizes), [prizes])
  // Kept after the round, so that the strips do not change their pictures when the next one
  // starts.
  const [drawn, setDrawn] = useState<GamePrize>()
  const [isWon, setWon] = useState(false)
  /** The drums that run at full speed: the last ones. */
  const [turning, setTurning] = useState(0)
  const faces = useMemo(() => (drawn ? withFace(usual, drawn.image) : usual), [usual, drawn])
  const faceCount = usual[0].length
  // Made from the usual faces, not from those with the prize: new drums in the middle of a round
  // would know nothing of the running strips. For the same reason the prizes must stay the same
  // array during a round.
  const drums = useMemo(() => apart(usual).map((face) => createDrum(faceCount, face)), [usual, faceCount])

  const { isRunning, play } = useRound(draw, {
    async start() {
      setWon(false)
      await Promise.all(drums.map((drum) => drum.start()))
      for (const drum of drums) drum.run()
      setTurning(reels.length)
    },
    async land(prize) {
      if (prize) setDrawn(prize)
      // The prize is not in this render's faces yet, so it is put in here too. withFace touches
      // the last place alone, so the indices also fit the strips of the next render. Of ten
      // pictures, number 8 gives the stops 5, 1 and 3.
      const stops = prize ? withFace(faces, prize.image).map((own) => own.indexOf(prize.image)) : apart(faces)
      await Promise.all(
        drums.map(async (drum, reel) => {
          await pause(reel * stagger)
          // The blur leaves a drum as it begins to slow down: with two still turning, it stays on
          // the second and third.
          setTurning((count) => count - 1)
          await drum.stop(stops[reel])
        }),
      )
      if (!prize) return
      setWon(true)
      await pause(1100)
    },
  })

  // The win comes first, because the round is still running while it is being shown.
  const message = isWon && drawn ? `恭喜获得 ${drawn.name}` : isRunning ? '好运转动中…' : cost
  // A strip repeats its faces, so the winning symbol is told by its row; by picture, the copies
  // outside the window would jump too.
  return (
    <View style={styles.machine}>
      <NetworkImage src={background} needDefaultImage={false} style={styles.background} />
      <View style={styles.chances}>
        <Text numberOfLines={1} style={styles.chancesText}>
          {chances}
        </Text>
      </View>
      <View style={styles.window}>
        {reels.map((reel) => (
          <SlotReel
            key={reel}
            reelIndex={reel}
            symbolHeight={symbolHeight}
            symbols={stripOf(faces[reel], drums[reel].length)}
            isWinnerSymbol={(_reel, symbol) => isWon && symbol === drums[reel].row()}
            animation={[drums[reel].animation]}
          />
        ))}
        {reels.map((reel) => (
          <CachedImage
            key={`rush${reel}`}
            source={rush}
            style={[styles.rush, { left: rpx(reel * 145) }, reel >= reels.length - turning && styles.rushing]}
          />
        ))}
        <CachedImage source={drumShade} style={styles.shade} />
        <CachedImage source={stopLine} style={[styles.line, isWon && styles.lit]} />
      </View>
      <View style={styles.message}>
        <Text numberOfLines={1} style={styles.messageText}>
          {message}
        </Text>
      </View>
      <SlotSpinButton spinning={isRunning} onSpin={play} params={params} />
      {isWon && <Sparks />}
      {(disabled || isRunning) && <View style={styles.mask} />}
    </View>
  )
}

/**
 * Six faces make a strip of 26: four rounds and the first two again.
 */
const stripOf = (faces: Face[], length: number) =>
  Array.from({ length }, (_, index) => faces[index % faces.length])

/**
 * The window's height must match the one that drum.ts reckons with. Three reels of 130 with gaps
 * of 15 fill the 420, hence the blur's step of 145.
 */
const styles = StyleSheet.create({
  machine: { width: rpx(750), height: rpx(850) },
  background: { position: 'absolute', top: rpx(4), left: 0, zIndex: 1, width: rpx(750), height: rpx(900) },
  chances: {
    position: 'absolute',
    top: rpx(28),
    left: rpx(239),
    zIndex: 2,
    width: rpx(272),
    height: rpx(56),
    borderRadius: rpx(28),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(20),
  },
  chancesText: { fontSize: rpx(28), fontWeight: '600', color: '#fff3c4' },
  window: {
    zIndex: 2,
    width: rpx(420),
    height: rpx(281),
    marginTop: rpx(140),
    marginLeft: rpx(160),
    flexDirection: 'row',
    justifyContent: 'space-between',
    overflow: 'hidden',
    borderRadius: rpx(8),
    backgroundColor: '#fff8e8',
  },
  rush: {
    position: 'absolute',
    top: 0,
    width: rpx(130),
    height: '100%',
    opacity: 0,
    ...transition('opacity', 300),
  },
  rushing: { opacity: 0.5 },
  shade: { position: 'absolute', inset: 0 },
  line: {
    position: 'absolute',
    top: rpx(51.5),
    left: 0,
    width: rpx(420),
    height: rpx(178),
    opacity: 0,
    ...transition('opacity', 200),
  },
  lit: { opacity: 1 },
  message: {
    zIndex: 2,
    width: rpx(630),
    height: rpx(56),
    marginTop: rpx(73),
    marginLeft: rpx(60),
    borderRadius: rpx(28),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(28),
  },
  messageText: { fontSize: rpx(28), color: '#fff3c4' },
  mask: { position: 'absolute', inset: 0, zIndex: 999 },
})
