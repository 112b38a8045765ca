import { useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { clamp } from '@/common/base-core/number'
import { type GamePrize, type LuckyGameProps, pause, useRound } from '@/common/lucky-game/game'
import { Sparks } from '@/common/lucky-game/Sparks'
import { elementOf } from '@/platform/element'
import { playSteps } from '@/platform/motion'
import type { GameState } from './ClawPrize'
import { ControlPanel } from './ControlPanel'
import { GameArea } from './GameArea'

/** In units of the design: one press of a direction, and how far the claw goes to each side of the middle. */
const step = 84
const farthest = 2 * step
/** Where the claw hangs while it is steered. */
const up = -186

const look = (x: number, y: number, lean = 0) => ({
  transform: `translate(${rpx(x)}px, ${rpx(y)}px) rotate(${lean}deg)`,
})

/** A claw that is steered over the prizes and comes up with the one that the customer has won. */
export function ClawMachine({
  params: _params,
  prizes,
  background,
  chances,
  cost,
  disabled = false,
  ...draw
}: LuckyGameProps) {
  const [gameState, setGameState] = useState<GameState>('ready')
  const [caughtPrize, setCaughtPrize] = useState<GamePrize>()
  const claw = useRef<View>(null)
  const pile = useRef<View>(null)
  const x = useRef(0)
  useLayoutEffect(() => {
    playSteps(claw.current, [{ look: look(x.current, up), duration: 0 }])
  }, [])

  const go = (steps: Parameters<typeof playSteps>[1]) =>
    new Promise<void>((resolve) => {
      playSteps(claw.current, steps, { onEnd: resolve })
    })

  function release() {
    setGameState('ready')
    setCaughtPrize(undefined)
  }

  function move(direction: -1 | 1) {
    if (gameState !== 'ready') release()
    const to = clamp(x.current + direction * step, -farthest, farthest)
    // At the wall it only swings.
    const way = to === x.current ? 0.5 : 1
    x.current = to
    playSteps(claw.current, [
      { look: look(to, up, 7 * direction * way), duration: 240, easing: 'ease-out' },
      { look: look(to, up, -4 * direction * way), duration: 260 },
      { look: look(to, up, 2 * direction * way), duration: 240 },
      { look: look(to, up), duration: 220 },
    ])
  }

  /** What lies around the claw gives way. */
  function stir() {
    const middle = rpx(230 + x.current)
    const lying = [...(elementOf(pile.current)?.children ?? [])] as HTMLElement[]
    // All places are read before anything moves.
    const near = lying
      .map((item) => ({ item, away: item.offsetLeft + item.offsetWidth / 2 - middle }))
      .filter(({ away }) => Math.abs(away) < rpx(110))
    for (const { item, away } of near) {
      const side = Math.sign(away)
      const aside = `translate(${side * rpx(9)}px, ${rpx(-7)}px) rotate(${side * 9}deg)`
      playSteps(item as unknown as View, [
        { look: { transform: aside }, duration: 170, easing: 'ease-out' },
        { look: { transform: 'translate(0px, 0px) rotate(0deg)' }, duration: 300 },
      ])
    }
  }

  const { isRunning, play } = useRound(draw, {
    async start() {
      setCaughtPrize(undefined)
      setGameState('sinking')
      const at = x.current
      await go([
        { look: look(at, up, 3), duration: 160 },
        { look: look(at, up, -3), duration: 200 },
        { look: look(at, up - 8), duration: 160 },
        { look: look(at, 0), duration: 820, easing: 'cubic-bezier(0.5, 0, 0.7, 1)' },
      ])
      stir()
      // It feels about until the server has decided.
      playSteps(
        claw.current,
        [
          { look: look(at - 7, -3, 1.5), duration: 260 },
          { look: look(at + 7, -3, -1.5), duration: 420 },
          { look: look(at, 0), duration: 260 },
        ],
        { isEndless: true },
      )
    },
    async land(prize) {
      const at = x.current
      setCaughtPrize(prize)
      await go([{ look: look(at, 0), duration: 180 }])
      setGameState('catching')
      stir()
      await pause(360)
      setGameState('rising')
      await go([
        { look: look(at, -14), duration: 220, easing: 'ease-in' },
        { look: look(at, up, 2.5), duration: 900, easing: 'cubic-bezier(0.3, 0, 0.4, 1)' },
        { look: look(at, up, -1.8), duration: 240 },
        { look: look(at, up), duration: 220 },
      ])
      setGameState(prize ? 'finished' : 'ready')
      if (prize) await pause(1000)
    },
  })

  const message =
    gameState === 'finished' && caughtPrize ? `恭喜抓到 ${caughtPrize.name}` : isRunning ? '抓住了吗…' : cost
  return (
    <View style={styles.machine}>
      <NetworkImage src={background} needDefaultImage={false} style={styles.background} />
      <GameArea
        prizes={prizes}
        clawRef={claw}
        pileRef={pile}
        gameState={gameState}
        caughtPrize={caughtPrize}
      />
      <ControlPanel chances={chances} message={message} isLocked={isRunning} onMove={move} onStart={play} />
      {gameState === 'finished' && (
        <View style={styles.sparks}>
          <Sparks />
        </View>
      )}
      {disabled && <View style={styles.mask} />}
    </View>
  )
}

const styles = StyleSheet.create({
  machine: { width: '100%', height: rpx(1050), alignItems: 'center' },
  background: { position: 'absolute', top: 0, left: rpx(25), width: rpx(700), height: rpx(1050) },
  sparks: {
    position: 'absolute',
    top: rpx(150),
    left: rpx(142),
    zIndex: 20,
    width: rpx(460),
    height: rpx(334),
    pointerEvents: 'none',
  },
  mask: { position: 'absolute', inset: 0, zIndex: 999 },
})
