import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { clamp } from '@/common/base-core/number'
import { Svg } from '@/platform/components/Svg'
import type { LevelState } from '@/qv/mineVip/state'
import { toneOf } from '@/qv/mineVip/tones'

/** Where the three dots stand on the circle, in degrees from its left end. */
const turns = [25, 90, 155]
/** The part of the circle that is seen. */
const [start, end] = [14, 166]
const radius = 106
const centre = { x: 118.5, y: 118 }
/** Where the names of the outer dots stand: the arc's ends would cross them right below their dots. */
const belowArc = 91

const pointAt = (turn: number) => {
  const angle = (turn * Math.PI) / 180
  return { x: centre.x - radius * Math.cos(angle), y: centre.y - radius * Math.sin(angle) }
}

function arc(to: number): string {
  const [from, until] = [pointAt(start), pointAt(to)]
  return `M${from.x} ${from.y}A${radius} ${radius} 0 0 1 ${until.x} ${until.y}`
}

/** Four levels, three dots: the two highest levels are seen with the one before them. */
const dotLevels = (level: number): number[] => (level > 2 ? [2, 3, 4] : [1, 2, 3])

/** How far the arc is filled: up to the member's level, and on towards the next one by the score. */
export function filledTo({ level, holdScore = 0, levelList = [] }: LevelState): number {
  const place = dotLevels(level).indexOf(level)
  if (place < 0) return start
  const scoreOf = (wanted: number) => levelList.find((each) => each.level === wanted)?.score
  const [from, next] = [scoreOf(level), scoreOf(level + 1)]
  if (next === undefined || from === undefined) return place === turns.length - 1 ? end : turns[place]
  const share = clamp((holdScore - from) / (next - from), 0, 1)
  return turns[place] + share * ((turns[place + 1] ?? end) - turns[place])
}

/** The way through the levels as an arc, with a dot for each. */
export function Round({ levelState }: { levelState: LevelState }) {
  const { level, levelList } = levelState
  const { bright, dim, ink } = toneOf(level)
  const levels = dotLevels(level)
  // The current dot lies above all others.
  const order = levels.toSorted((one, other) => Number(one === level) - Number(other === level))
  return (
    <View style={styles.window}>
      <Svg width="100%" height="100%" viewBox="0 0 237 90" fill="none" strokeLinecap="round">
        <path d={arc(end)} stroke={dim} strokeWidth={5} />
        {level > 0 && <path d={arc(filledTo(levelState))} stroke={bright} strokeWidth={5} />}
        {order.map((each) => {
          const { x, y } = pointAt(turns[levels.indexOf(each)])
          const isReached = each <= level
          return (
            <g key={each} transform={`translate(${x} ${y})`}>
              <circle r={each === level ? 12 : 8} fill={isReached ? bright : dim} />
              {each === level && <circle r={9.5} stroke="#fff" strokeWidth={1.5} />}
              {isReached ? (
                <path
                  d={each === level ? 'M-5-2L-2 1L0-4L2 1L5-2L4 4H-4Z' : 'M-3 0L-1 2L3-2'}
                  fill={each === level ? '#fff' : 'none'}
                  stroke="#fff"
                  strokeWidth={each === level ? 0.5 : 1.6}
                />
              ) : (
                <circle r={3} fill="#fff" opacity={0.6} />
              )}
            </g>
          )
        })}
      </Svg>
      <View style={[styles.foot, { backgroundColor: dim }]} />
      {levels.map((each, place) => {
        const { x, y } = pointAt(turns[place])
        const name = levelList?.find((known) => known.level === each)?.name
        return (
          <Text
            key={each}
            numberOfLines={1}
            style={[
              styles.name,
              { left: ypx(x - 36), top: ypx(y < 60 ? y + 13 : belowArc), color: ink },
              each === level && styles.current,
            ]}
          >
            {name}
          </Text>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  window: { width: ypx(237), height: ypx(90) },
  foot: { position: 'absolute', bottom: 0, width: '100%', height: ypx(2), opacity: 0.35 },
  name: { position: 'absolute', width: ypx(72), textAlign: 'center', fontSize: ypx(10), opacity: 0.65 },
  current: { opacity: 1, fontWeight: '600' },
})
