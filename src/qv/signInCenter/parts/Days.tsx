import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { toReward } from '@/qv/signInCenter/rewards'
import type { SignDay } from '@/qv/signInCenter/wire'
import gift from './gift.svg'

const LINE = 280
const MARKER = 26

/** How far the member has come within the seven days. */
export function DateProgress({ days }: { days: SignDay[] }) {
  const signed = days.filter(({ isSigned }) => isSigned).length
  const part = Math.max(0, signed - 1) / (days.length - 1)
  return (
    <View style={styles.progress} role="progressbar" aria-label={`已连续签到${signed}天`}>
      <View style={styles.line}>
        <View style={[styles.fill, { width: ypx(LINE * part) }]} />
      </View>
      {days.map(({ number, isSigned, isToday }, index) => (
        <View key={number} style={[styles.marker, { left: ypx((LINE * index) / (days.length - 1)) }]}>
          <View style={styles.icon}>
            {isSigned ? (
              <Svg width={ypx(20)} height={ypx(20)} viewBox="0 0 20 20" fill="none">
                <circle cx="10" cy="10" r="9" fill={colors.brand} />
                <path d="M5.500 10.500L9 13.500L14.500 7" stroke="#fff" strokeWidth={2} />
              </Svg>
            ) : (
              <View style={styles.dot} />
            )}
          </View>
          <Text style={[styles.date, (isSigned || isToday) && styles.red]}>
            {isToday ? '今天' : `第${number}天`}
          </Text>
        </View>
      ))}
    </View>
  )
}

/** What each of the days brings; the last one takes the place of two. */
export function RewardGrid({ days }: { days: SignDay[] }) {
  return (
    <View style={styles.grid}>
      {days.map((day, index) => (
        <RewardCell key={day.number} day={day} isWide={index === days.length - 1} />
      ))}
    </View>
  )
}

function RewardCell({ day, isWide }: { day: SignDay; isWide: boolean }) {
  const { number, isSigned, isToday, rewards } = day
  const [reward] = rewards.map(toReward)
  const name = reward?.prize?.name ?? (reward?.kind === 'Draw' ? '抽奖1次' : '')
  return (
    <View
      role="img"
      aria-label={`第${number}天，${name}${isSigned ? '，已签到' : ''}`}
      style={[styles.cell, isWide && styles.wide, isSigned && styles.signed, isToday && styles.today]}
    >
      <View style={styles.pictureArea}>
        <NetworkImage src={reward?.prize?.picture ?? gift} mode="aspectFit" style={styles.picture} />
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </View>
      <Text style={styles.textTag}>第{number}天</Text>
      {isSigned && (
        <View style={styles.pictureTag}>
          <Text style={styles.tagText}>已签</Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  progress: { alignSelf: 'center', width: ypx(LINE + MARKER), height: ypx(46) },
  line: {
    position: 'absolute',
    top: ypx(11),
    left: ypx(MARKER / 2),
    width: ypx(LINE),
    height: ypx(4),
    borderRadius: ypx(2),
    backgroundColor: '#e6e6e6',
  },
  fill: { height: ypx(4), borderRadius: ypx(2), backgroundColor: colors.brand },
  marker: { position: 'absolute', top: 0, width: ypx(MARKER), alignItems: 'center' },
  icon: { width: ypx(MARKER), height: ypx(MARKER), alignItems: 'center', justifyContent: 'center' },
  dot: { width: ypx(8), height: ypx(8), borderRadius: ypx(4), backgroundColor: '#c4c4c4' },
  date: { width: ypx(40), textAlign: 'center', fontSize: ypx(10), color: colors.textFaint },
  red: { color: colors.brand },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: ypx(8) },
  cell: {
    width: ypx(74),
    height: ypx(86),
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: ypx(8),
    backgroundColor: '#f6f6f6',
  },
  wide: { width: ypx(156) },
  signed: { backgroundColor: '#fff3ea' },
  today: { borderColor: '#ffb98a', backgroundColor: '#fff3ea' },
  pictureArea: { height: ypx(74), marginTop: ypx(10), alignItems: 'center', justifyContent: 'center' },
  picture: { width: ypx(36), height: ypx(36) },
  name: { marginTop: ypx(4), paddingHorizontal: ypx(2), fontSize: ypx(10), color: colors.textSoft },
  textTag: { position: 'absolute', top: ypx(3), left: ypx(6), fontSize: ypx(10), color: '#6b3d1e' },
  pictureTag: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: ypx(38),
    height: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: ypx(8),
    backgroundColor: '#ffdcc2',
  },
  tagText: { fontSize: ypx(10), color: '#6b3d1e' },
})
