import { useLayoutEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'

const ROW = 40
const ROWS_SEEN = 5
/** Milliseconds after the finger has gone in which the wheel may still roll on by itself. */
const ROLLS_ON = 140

interface WheelProps {
  label: string
  choices: readonly number[]
  value: number
  onChange: (value: number) => void
}

/** A column of numbers that the customer turns until the wanted one stands in the middle. */
export function Wheel({ label, choices, value, onChange }: WheelProps) {
  const scroller = useRef<DragScrollHandle>(null)
  const isTurned = useRef(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const index = choices.indexOf(value)

  const indexAt = (offset: number) => Math.max(0, Math.min(choices.length - 1, Math.round(offset / ROW)))

  function settle() {
    isTurned.current = false
    const { offset, scrollTo } = scroller.current!
    scrollTo(indexAt(offset()) * ROW, { animated: true })
  }
  function waitForRest(turned: boolean) {
    clearTimeout(timer.current)
    isTurned.current = true
    if (!turned) timer.current = setTimeout(settle, ROLLS_ON)
  }
  useLayoutEffect(() => () => clearTimeout(timer.current), [])

  const isDrawn = useRef(false)
  useLayoutEffect(() => {
    if (isTurned.current) return
    scroller.current?.scrollTo(index * ROW, { animated: isDrawn.current })
    isDrawn.current = true
  }, [index])

  return (
    <DragScrollView
      ref={scroller}
      role="radiogroup"
      aria-label={label}
      style={styles.wheel}
      contentContainerStyle={styles.rows}
      onScrollBeginDrag={() => waitForRest(true)}
      onScroll={(offset) => {
        const turnedTo = choices[indexAt(offset)]
        if (isTurned.current && turnedTo !== value) onChange(turnedTo)
      }}
      onScrollEndDrag={() => waitForRest(false)}
      onMomentumScrollBegin={() => waitForRest(true)}
      onMomentumScrollEnd={settle}
    >
      {choices.map((choice) => (
        <Pressable
          key={choice}
          role="radio"
          aria-checked={choice === value}
          style={styles.row}
          onPress={() => onChange(choice)}
        >
          <Text style={[styles.text, choice === value && styles.chosen]}>
            {choice}
            {label}
          </Text>
        </Pressable>
      ))}
    </DragScrollView>
  )
}

/** The lines that mark the middle row of all wheels beside each other. */
export const MiddleRow = () => <View style={styles.middle} />

const styles = StyleSheet.create({
  wheel: {
    flex: 1,
    height: ROW * ROWS_SEEN,
    maskImage: 'linear-gradient(transparent, #000 40%, #000 60%, transparent)',
  },
  rows: { paddingVertical: (ROW * (ROWS_SEEN - 1)) / 2 },
  row: { height: ROW, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, color: '#666666', fontVariant: ['tabular-nums'] },
  chosen: { fontSize: 18, color: '#222222' },
  middle: {
    position: 'absolute',
    left: 16,
    right: 16,
    top: (ROW * (ROWS_SEEN - 1)) / 2,
    height: ROW,
    borderRadius: 8,
    backgroundColor: '#f5f5f5',
  },
})
