import { createContext, type ReactNode, useContext, useEffect, useMemo, useRef, useState } from 'react'
import { type LayoutChangeEvent, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatDate } from './reportTexts'
import { nearestEntry, topsOf } from './timelineTops'

const timeToSettle = 100

const TimelineContext = createContext({ current: 0, timelineItemRect(_index: number, _height: number) {} })

/** Entries of differing heights down a line. It opens at one of them, and marks the one nearest the top. */
export function Timeline({ initIndex, children }: { initIndex: number; children: ReactNode }) {
  const scroller = useRef<ScrollView>(null)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [current, setCurrent] = useState(initIndex)
  const [heights, setHeights] = useState<number[]>([])
  const tops = topsOf(heights)
  const scrollTarget = tops[initIndex]

  useEffect(() => {
    setCurrent(initIndex)
    if (scrollTarget !== undefined) scroller.current?.scrollTo({ y: scrollTarget, animated: false })
  }, [initIndex, scrollTarget])
  useEffect(() => () => clearTimeout(settling.current), [])

  function follow(offset: number) {
    clearTimeout(settling.current)
    settling.current = setTimeout(() => setCurrent(nearestEntry(tops, offset)), timeToSettle)
  }
  const shared = useMemo(
    () => ({
      current,
      timelineItemRect: (index: number, height: number) =>
        setHeights((known) => Object.assign([...known], { [index]: height })),
    }),
    [current],
  )
  return (
    <ScrollView
      ref={scroller}
      role="list"
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
    >
      <TimelineContext value={shared}>{children}</TimelineContext>
    </ScrollView>
  )
}

interface TimelineItemProps {
  index: number
  data: { reportTime?: string }
  /** The customer has unfolded something; a new measurement would move the list under their finger. */
  isorclick: boolean
  children: ReactNode
}

export function TimelineItem({ index, data, isorclick, children }: TimelineItemProps) {
  const { current, timelineItemRect } = useContext(TimelineContext)
  const isActive = index === current
  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (!isorclick && layout.height) timelineItemRect(index, Number(layout.height.toFixed(3)))
  }
  return (
    <View role="listitem" aria-current={isActive} onLayout={measure}>
      <View style={[styles.line, index === 0 && styles.firstLine]} />
      <View style={styles.title}>
        <View style={[styles.dot, isActive && styles.activeDot]} />
        <Text style={[styles.date, isActive && styles.activeDate]}>{formatDate(data.reportTime)}</Text>
      </View>
      <View style={styles.content}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: ypx(19) - 0.5,
    borderLeftWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#bfbfbf',
  },
  firstLine: { top: ypx(15) },
  title: { height: ypx(33), flexDirection: 'row', alignItems: 'center' },
  dot: {
    width: ypx(8),
    height: ypx(8),
    marginLeft: ypx(15),
    marginRight: ypx(9),
    borderRadius: ypx(4),
    backgroundColor: '#d8d8d8',
  },
  activeDot: { backgroundColor: '#000000' },
  date: { color: colors.textSoft, fontSize: ypx(12) },
  activeDate: { color: '#000000', fontSize: ypx(14), fontWeight: '700' },
  content: { marginLeft: ypx(32), marginRight: ypx(13), marginBottom: ypx(16) },
})
