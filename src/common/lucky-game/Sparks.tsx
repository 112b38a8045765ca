import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { elementOf } from '@/platform/element'
import { playSteps } from '@/platform/motion'

const colours = ['#ffd34d', '#ff6b4a', '#ffffff', '#5fd0ff', '#ff9ecb', '#8be36b']
const turn = Math.PI * 2

/** Where each piece flies, in units of the design: alike each time, but in no order that one would see. */
const pieces = Array.from({ length: 20 }, (_, index) => {
  const angle = (index / 20) * turn + ((index * 7) % 5) * 0.06
  const reach = 170 + ((index * 53) % 130)
  return {
    x: Math.cos(angle) * reach * 1.15,
    y: Math.sin(angle) * reach - 60,
    spin: 200 + ((index * 97) % 400),
    colour: colours[index % colours.length],
    isRound: index % 3 === 0,
  }
})

/** Paper that bursts out of a machine for who has won. It plays once, around the middle of its box. */
export function Sparks() {
  const box = useRef<View>(null)
  useEffect(() => {
    const elements = [...(elementOf(box.current)?.children ?? [])] as unknown as View[]
    elements.forEach((element, index) => {
      const { x, y, spin } = pieces[index]
      const at = (share: number, fall: number, scale: number) =>
        `translate(${rpx(x * share)}px, ${rpx(y * share + fall)}px) rotate(${spin * share}deg) scale(${scale})`
      playSteps(element, [
        { look: { transform: at(0, 0, 0.3), opacity: 1 }, duration: 1 },
        {
          look: { transform: at(1, 0, 1), opacity: 1 },
          duration: 480,
          easing: 'cubic-bezier(0.1, 0.7, 0.3, 1)',
        },
        {
          look: { transform: at(1.15, 260, 0.9), opacity: 0 },
          duration: 900,
          easing: 'cubic-bezier(0.5, 0, 0.9, 0.6)',
        },
      ])
    })
  }, [])
  return (
    <View ref={box} style={styles.box}>
      {pieces.map(({ colour, isRound }, index) => (
        <View key={index} style={[styles.piece, isRound && styles.round, { backgroundColor: colour }]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    inset: 0,
    zIndex: 20,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  piece: { position: 'absolute', width: rpx(14), height: rpx(22), borderRadius: rpx(3), opacity: 0 },
  round: { height: rpx(14), borderRadius: rpx(7) },
})
