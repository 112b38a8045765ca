/*
 * Draws days beside the times of the shown day, or a clock and a short text when that day has no
 * choices. The picker keeps neither the shown day nor the choice: taps go out through `onShowDay`
 * and `onSelect`, and the caller must pass the new values back in. `Times` holds just the row at
 * which it opened, to set its first scroll position.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { TimesByDay } from '@/qv/stores/core/wire'
import { dayLabel, dayOfChoice, NOW } from './dayTime'

export interface TimePickerProps {
  dateTimes: TimesByDay
  /**
   * Compared as a whole with each row's value, so it has to be `NOW` or the day and time with one
   * space between, as "2024-05-01 12:30". Other text marks no row.
   */
  selectedDayTime?: string | null
  /** "Now" stands above today's times. */
  showBookingNow?: boolean
  nowTitle?: string
  /** These cannot be chosen. */
  fullBookingTime?: TimesByDay | null
  onSelect(dayTime: string): void
  /** The day whose times are shown. */
  shownDay?: string
  /**
   * Nothing changes on screen until the caller hands the day back as `shownDay`.
   */
  onShowDay(day: string): void
  /** The room that the popup has left; the picker takes no more than it needs. */
  contentHeight?: number
  /**
   * Changes the label alone; `onSelect` still reports the unformatted day and time.
   */
  timeLabelFormatter?(time: string, day: string): string
}

interface Choice {
  value: string
  label: string
  isFull?: boolean
}

/**
 * Serves as the height of a row and as the unit of the scroll offset in `Times`, so both must keep
 * using this one value.
 */
const rowHeight = Math.round(ypx(50))

/** The days on the left, and the times of one of them on the right. */
export function TimePicker(props: TimePickerProps) {
  const { dateTimes, selectedDayTime, showBookingNow, nowTitle = '现在', fullBookingTime } = props
  const {
    onSelect,
    contentHeight,
    timeLabelFormatter = (time) => time,
    shownDay: day = '',
    onShowDay,
  } = props
  const days = Object.keys(dateTimes)
  // A day that `dateTimes` lacks, the empty default included, gives an empty list instead of an
  // error.
  const choices: Choice[] = (dateTimes[day] ?? []).map((time) => ({
    value: `${day} ${time}`,
    label: timeLabelFormatter(time, day),
    isFull: fullBookingTime?.[day]?.includes(time),
  }))
  // Added after the mapping, so it comes first and is never marked full. With it, today has a
  // choice even if its list of times is empty.
  if (showBookingNow && day === dayOfChoice(NOW)) choices.unshift({ value: NOW, label: nowTitle })

  // The `key` on `Times` remounts it when the day changes; without that, the new day would keep
  // the scroll position worked out for the old one.
  return (
    <View style={[styles.body, { maxHeight: contentHeight }]}>
      {days.length > 0 && <Days days={days} shown={day} onShow={onShowDay} />}
      {choices.length > 0 ? (
        <Times key={day} choices={choices} selected={selectedDayTime} onSelect={onSelect} />
      ) : (
        <View style={styles.empty}>
          <QVIcon type="clock" size={96} color="#ddd" />
          <Text style={styles.emptyText}>暂无可预约的时间</Text>
        </View>
      )}
    </View>
  )
}

function Days({ days, shown, onShow }: { days: string[]; shown: string; onShow(day: string): void }) {
  // The neighbours of the shown day get the rounded corners. With the second of three days shown,
  // the first is rounded at its bottom right and the third at its top right. When the last day is
  // shown, the grey filler below the list takes the place of the next neighbour.
  const at = days.indexOf(shown)
  return (
    <ScrollView
      style={styles.days}
      contentContainerStyle={styles.dayList}
      showsVerticalScrollIndicator={false}
    >
      {days.map((day, index) => (
        <Pressable
          key={day}
          role="tab"
          aria-selected={index === at}
          style={[
            styles.day,
            index !== at && styles.grey,
            index === at - 1 && styles.above,
            index === at + 1 && styles.below,
          ]}
          onPress={() => onShow(day)}
        >
          <Text style={[styles.dayText, index === at && styles.shownDay]}>{dayLabel(day)}</Text>
        </Pressable>
      ))}
      <View style={[styles.rest, styles.grey, at === days.length - 1 && styles.below]} />
    </ScrollView>
  )
}

interface TimesProps {
  choices: Choice[]
  selected?: string | null
  onSelect(value: string): void
}

function Times({ choices, selected, onSelect }: TimesProps) {
  const list = useRef<ScrollView>(null)
  // Found once per mount, so that tapping another time does not make the list jump. It is -1 when
  // the choice is not among these rows.
  const [first] = useState(() => choices.findIndex(({ value }) => value === selected))
  // Leaves two rows visible above the chosen one: index 5 scrolls by 3 rows. Index 2 gives 0, and
  // smaller ones a negative offset, as there is nothing to skip. As a layout effect it runs before
  // the user sees the list at its top.
  useLayoutEffect(() => list.current?.scrollTo({ y: (first - 2) * rowHeight, animated: false }), [first])
  const color = ThemeColorManager.getPrimaryColor()
  return (
    <ScrollView ref={list} role="radiogroup" style={styles.times} showsVerticalScrollIndicator={false}>
      {choices.map(({ value, label, isFull }) => (
        <Pressable
          key={value}
          role="radio"
          aria-checked={value === selected}
          disabled={isFull}
          style={styles.time}
          onPress={() => onSelect(value)}
        >
          <Text
            style={[styles.label, isFull && styles.full, value === selected && [styles.chosen, { color }]]}
          >
            {label}
          </Text>
          <Text style={styles.note}>{isFull ? '已约满' : ''}</Text>
          {value === selected && <QVIcon type="check" size={48} color={color} />}
        </Pressable>
      ))}
    </ScrollView>
  )
}

/**
 * `body` has a fixed height but may shrink, and `maxHeight` caps it. `dayList` grows to the full
 * column so that `rest` can fill what the days leave over.
 */
const styles = StyleSheet.create({
  body: { flexDirection: 'row', flexShrink: 1, height: ypx(320), backgroundColor: colors.surface },
  days: { flexGrow: 0, flexShrink: 0, width: rpx(248) },
  dayList: { flexGrow: 1 },
  day: { height: rowHeight, alignItems: 'center', justifyContent: 'center' },
  rest: { flexGrow: 1 },
  grey: { backgroundColor: '#f7f7f7' },
  above: { borderBottomRightRadius: rpx(16) },
  below: { borderTopRightRadius: rpx(16) },
  dayText: { fontSize: rpx(28), color: colors.textSoft },
  shownDay: { fontWeight: '600', color: colors.text },
  times: { flex: 1 },
  time: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rowHeight,
    marginHorizontal: rpx(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  label: { fontSize: rpx(28), color: colors.text, fontVariant: ['tabular-nums'] },
  chosen: { fontWeight: '600' },
  full: { color: '#c4c4c4' },
  note: { flex: 1, marginLeft: rpx(16), fontSize: rpx(22), color: colors.textFaint },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: rpx(20) },
  emptyText: { fontSize: rpx(26), color: colors.textFaint },
})
