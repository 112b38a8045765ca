/*
 * Lets a light jump round a disc while a draw is under way, and slows it down onto the prize that
 * comes back. useRound calls start once the draw may begin, and land when both the answer and
 * start are done; the two move light and hand through walk. The field count is kept between draws,
 * so a new turn sets off where the last one rested.
 */
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type GamePrize, type LuckyGameProps, pause, useRound } from '@/common/lucky-game/game'
import { Sparks } from '@/common/lucky-game/Sparks'
import { CachedImage } from '@/platform/components/CachedImage'
import { Svg } from '@/platform/components/Svg'
import { playSteps, transition } from '@/platform/motion'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { drawButton, mark, pointer } from './images/pictures'

/** Milliseconds that the light stays on a field while the wheel runs, and on the last ones before it rests. */
const quick = 70
const slower = [80, 95, 115, 140, 175, 220, 280, 350]

const turned = (degrees: number) => ({ transform: `rotate(${degrees}deg)` })

/** A light that runs over the prizes and slows down onto the one that the customer has won. */
export function PrizeWheel({
  params: { cid },
  prizes,
  background,
  chances,
  cost,
  disabled = false,
  ...draw
}: LuckyGameProps) {
  // Without prizes there is still one field, or the angle would be infinite.
  const count = Math.max(1, prizes.length)
  const angle = 360 / count
  const hasBigPrizes = count <= 4
  const light = useRef<View>(null)
  const hand = useRef<View>(null)
  /** The field under the light; counts on from turn to turn. */
  const field = useRef(0)
  /** When the light began to run evenly. */
  const running = useRef(0)
  const [isLit, setLit] = useState(false)
  const [won, setWon] = useState<GamePrize>()

  /** Takes the light from field to field: it jumps, and the hand follows. */
  function walk(stays: readonly number[], run?: Parameters<typeof playSteps>[2]) {
    const from = field.current
    // The angles grow past 360 within a run; starting again at 0 would swing the gliding hand
    // backwards.
    const steps = (easing: string) =>
      stays.map((duration, index) => ({ look: turned((from + index + 1) * angle), duration, easing }))
    playSteps(hand.current, steps('cubic-bezier(0.2, 0.9, 0.3, 1)'), { isEndless: run?.isEndless })
    // Only the light gets onEnd, so the end of a walk is told once.
    playSteps(light.current, steps('step-start'), run)
    // How many fields an endless run will pass is not known yet; land adds them.
    if (!run?.isEndless) field.current += stays.length
  }

  const { isRunning, play } = useRound(draw, {
    start() {
      setWon(undefined)
      setLit(true)
      const begun = performance.now()
      return new Promise((resolve) => {
        // The first steps gather speed.
        walk([200, 150, 115, 90], {
          onEnd() {
            walk(Array(count).fill(quick), { isEndless: true })
            running.current = performance.now()
            // The first steps take 555 ms, so about 345 are left: even after a quick answer the
            // light runs evenly for a while.
            resolve(pause(Math.max(0, 900 - (running.current - begun))))
          },
        })
      })
    },
    // With six fields, from 0: start leaves 4, and 345 ms of even running add (1 + 4) % 6 = 5, as
    // the light jumps at the beginning of a step. From field 9, place 2 takes 8 + modulo(2 - 9 -
    // 8, 6) = 11 steps, and 20 % 6 is 2.
    async land(prize) {
      // Goes on from the field that the light has reached.
      field.current += (1 + Math.floor((performance.now() - running.current) / quick)) % count
      const place = prize
        ? prizes.findIndex(({ id, name }) => (prize.id ? id === prize.id : name === prize.name))
        : -1
      // The slow steps are always walked; quick ones before them make up what is missing to the
      // place.
      const way = slower.length + (place < 0 ? 0 : modulo(place - field.current - slower.length, count))
      const stays = [...Array(way - slower.length).fill(quick), ...slower]
      await new Promise<void>((resolve) => walk(stays, { onEnd: resolve }))
      // A light at rest would promise that field's prize. One that is not on the wheel is still
      // named below.
      if (place < 0) setLit(false)
      if (!prize) return
      setWon(prize)
      await pause(1000)
    },
  })

  return (
    <View>
      <View style={styles.disc}>
        <NetworkImage src={background} needDefaultImage={false} style={styles.background} />
        <View ref={light} style={[styles.layer, styles.light, isLit && styles.lit]}>
          <Svg viewBox="0 0 640 640" style={styles.layer}>
            <path d={sector(angle)} fill="#ffc52e" fillOpacity="0.6" />
          </Svg>
          <View style={styles.markRow}>
            <CachedImage source={mark} style={[styles.mark, hasBigPrizes && styles.bigMark]} />
          </View>
        </View>
        {prizes.map(({ id, name, image }, index) => (
          <View key={id ?? name} style={[styles.layer, styles.prizes, turned(index * angle)]}>
            <View style={styles.prize}>
              <Text numberOfLines={1} style={[styles.name, nameStyle(count)]}>
                {name}
              </Text>
              <NetworkImage
                src={image}
                mode="aspectFit"
                needDefaultImage={false}
                style={hasBigPrizes ? styles.bigPicture : styles.picture}
              />
            </View>
          </View>
        ))}
        <View ref={hand} style={styles.hand}>
          <CachedImage source={pointer} style={styles.pointer} />
        </View>
        {won && <Sparks />}
      </View>
      <ExView expInfo={{ id: cid, positionId: 'lotteryDrawButton_0' }} style={styles.buttonRow}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="立即抽奖"
          disabled={isRunning || disabled}
          style={({ pressed }) => pressed && styles.pressed}
          onPress={play}
        >
          <CachedImage source={drawButton} style={styles.button} />
        </Pressable>
      </ExView>
      <Text numberOfLines={1} style={styles.hint}>
        {won ? `恭喜获得 ${won.name}` : `${chances} · ${cost}`}
      </Text>
    </View>
  )
}

/**
 * The plain remainder keeps the sign: -15 % 6 is -3, and this gives 3.
 */
const modulo = (value: number, count: number) => ((value % count) + count) % count

/** A field of the disc that lies on top. */
function sector(angle: number): string {
  // An arc that ends where it begins is not drawn, so a single field stops just short of the full
  // circle.
  if (angle >= 360) return 'M320 16A304 304 0 1 1 319.9 16Z'
  const half = (angle / 2) * (Math.PI / 180)
  const [x, y] = [Math.sin(half) * 304, Math.cos(half) * 304]
  return `M320 320L${320 - x} ${320 - y}A304 304 0 ${angle > 180 ? 1 : 0} 1 ${320 + x} ${320 - y}Z`
}

/** What a field leaves for its prize's name: the corners of the longest one stay clear of the rim. */
function nameStyle(count: number) {
  // Six fields give 540 * 0.5 - 16 = 254, four are held at 280. Counting at least two keeps the
  // width from going negative.
  const width = Math.min(280, 2 * 270 * Math.sin(Math.PI / Math.max(count, 2)) - 16)
  // Where a name of this width just fits into a circle of radius 294: about 55 for 254. The
  // margins add up to 40, so the picture below keeps its height whatever the width.
  const top = 320 - Math.sqrt(294 ** 2 - (width / 2) ** 2)
  return { maxWidth: rpx(width), marginTop: rpx(top), marginBottom: rpx(40 - top) }
}

const size = rpx(640)

/**
 * The mark must surround the topmost picture, which begins at 40 + 32 + 20 = 92. For big pictures
 * the centres agree instead: 92 + 70 and 117 + 45 are both 162.
 */
const styles = StyleSheet.create({
  disc: {
    width: size,
    height: size,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size / 2,
  },
  background: { position: 'absolute', width: size, height: size },
  layer: { position: 'absolute', top: 0, left: 0, width: size, height: size },
  light: { opacity: 0, ...transition('opacity', 200) },
  lit: { opacity: 1 },
  markRow: { alignItems: 'center' },
  mark: { width: rpx(90), height: rpx(90), marginTop: rpx(92) },
  bigMark: { marginTop: rpx(117), transform: 'scale(1.6)' },
  prizes: { zIndex: 2, pointerEvents: 'none' },
  prize: { alignItems: 'center' },
  name: {
    fontSize: rpx(24),
    lineHeight: rpx(32),
    color: '#a3321a',
    fontWeight: '600',
  },
  picture: { width: rpx(90), height: rpx(90), marginTop: rpx(20) },
  bigPicture: { width: rpx(140), height: rpx(140), marginTop: rpx(20) },
  hand: { zIndex: 10, width: rpx(164), height: rpx(164) },
  pointer: { width: rpx(164), height: rpx(164) },
  buttonRow: { width: '100%', height: rpx(88), marginTop: rpx(22), alignItems: 'center' },
  pressed: { transform: 'scale(0.97)' },
  button: { width: rpx(518), height: rpx(88) },
  hint: { marginTop: rpx(16), textAlign: 'center', fontSize: rpx(26), color: colors.surface },
})
