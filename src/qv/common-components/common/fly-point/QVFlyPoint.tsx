import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AbovePages } from '@/platform/AbovePages'
import { HEIGHT, SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { type Flight, FlyDot, type FlyDotHandle } from './FlyDot'

export interface FlyPointHandle {
  /** From a point with the product's picture to another, both in screen points; by default to the cart. */
  start(from: Flight['from'], to?: Flight['to']): void
  destroy(): void
}

interface QVFlyPointProps {
  ref?: Ref<FlyPointHandle>
  /** The picture alone flies, without the white dot around it. */
  bgt?: boolean
}

const cart = { x: 40, y: HEIGHT - SAFE_BOTTOM_HEIGHT - 20 }

/** The flight of an added product into the cart. What is one too many for the five dots does not fly. */
export function QVFlyPoint({ ref, bgt = false }: QVFlyPointProps) {
  const dots = useRef(new Map<number, FlyDotHandle>())
  const [first, setFirst] = useState<Flight>()

  useImperativeHandle(
    ref,
    () => ({
      start(from, to = cart) {
        if (dots.current.size === 0) return setFirst({ from, to })
        const idle = [...dots.current.values()].find((dot) => !dot.isAnimating())
        idle?.start({ from, to })
      },
      destroy: () => setFirst(undefined),
    }),
    [],
  )

  if (!first) return null
  return (
    <AbovePages>
      <View style={[StyleSheet.absoluteFill, styles.sky]}>
        {[0, 1, 2, 3, 4].map((slot) => (
          <FlyDot
            key={slot}
            bgt={bgt}
            first={slot === 0 ? first : undefined}
            ref={(dot) => {
              if (dot) dots.current.set(slot, dot)
              return () => void dots.current.delete(slot)
            }}
          />
        ))}
      </View>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  sky: { zIndex: 1, pointerEvents: 'none' },
})
