import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { present } from '@/platform/feedback/present'
import { getSystemInfoSync } from '@/platform/system'
import { choicesAt, type Day, nearestDay, partsOf, type Range } from './calendar'
import { MiddleRow, Wheel } from './Wheel'

interface DateQuestion extends Partial<Range> {
  /** Where the wheels stand at first; by default at the last day that can be chosen. */
  value?: Day
  title?: string
}

/**
 * Has the customer choose a day, such as "2001-02-28", on a sheet from below. Answers with nothing when
 * the customer gives up.
 */
export async function pickDate(question: DateQuestion = {}): Promise<Day | undefined> {
  const { title = '选择日期', min = '1900-01-01', max = '2099-12-31', value = max } = question
  const range = { min, max }
  const chosen = await present<Day>({
    label: title,
    sheet: true,
    givenUp: '',
    draw: (answer) => (
      <DateSheet title={title} first={nearestDay(partsOf(value), range)} range={range} onAnswer={answer} />
    ),
  })
  return chosen || undefined
}

interface DateSheetProps {
  title: string
  first: Day
  range: Range
  onAnswer: (day: Day) => void
}

function DateSheet({ title, first, range, onAnswer }: DateSheetProps) {
  const [day, setDay] = useState(first)
  const [year, month, date] = partsOf(day)
  const [years, months, dates] = choicesAt(day, range)
  const { screenHeight, safeArea } = getSystemInfoSync()
  return (
    <View style={[styles.sheet, { paddingBottom: screenHeight - safeArea.bottom }]}>
      <View style={styles.bar}>
        <BarButton text="取消" onPress={() => onAnswer('')} />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <BarButton text="确定" isMain onPress={() => onAnswer(day)} />
      </View>
      <View style={styles.wheels}>
        <MiddleRow />
        <Wheel
          label="年"
          choices={years}
          value={year}
          onChange={(next) => setDay(nearestDay([next, month, date], range))}
        />
        <Wheel
          label="月"
          choices={months}
          value={month}
          onChange={(next) => setDay(nearestDay([year, next, date], range))}
        />
        <Wheel
          label="日"
          choices={dates}
          value={date}
          onChange={(next) => setDay(nearestDay([year, month, next], range))}
        />
      </View>
    </View>
  )
}

function BarButton({ text, isMain, onPress }: { text: string; isMain?: boolean; onPress: () => void }) {
  return (
    <Pressable role="button" style={styles.button} onPress={onPress}>
      <Text style={[styles.label, isMain && styles.main]}>{text}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: '#ffffff' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#e5e5e5',
  },
  title: { flex: 1, textAlign: 'center', fontSize: 15, fontWeight: '500', color: '#222222' },
  button: { width: 60, height: 40, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15, color: '#666666' },
  main: { color: '#d22333', fontWeight: '500' },
  wheels: { flexDirection: 'row', marginVertical: 12, paddingHorizontal: 16 },
})
