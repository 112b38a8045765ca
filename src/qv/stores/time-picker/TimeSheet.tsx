import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useNewDay } from '@/common/base-core/hooks/useWhenDue'
import { rpx } from '@/common/base-core/metrics'
import { dayOf, trueTime } from '@/common/base-core/utilities/clock'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { BottomButton } from '@/qv/stores/components/BottomButton'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import { dayOfChoice } from './dayTime'
import { TimePicker, type TimePickerProps } from './TimePicker'

interface TimeSheetProps extends Omit<TimePickerProps, 'shownDay' | 'onShowDay'> {
  title: string
  /** Says which days or periods take no bookings. */
  notice?: string
  onConfirm(): void
  onClose(): void
}

/** All that a time popup shows, for delivery and carry-out alike. */
export function TimeSheet({ title, notice, onConfirm, onClose, ...picker }: TimeSheetProps) {
  const { selectedDayTime } = picker
  // Yesterday's times go at midnight, and 明天 becomes 今天.
  const [newDay, setNewDay] = useState('')
  useNewDay(() => setNewDay(dayOf(trueTime())))
  const dateTimes = Object.fromEntries(Object.entries(picker.dateTimes).filter(([day]) => day >= newDay))

  const [opened, setOpened] = useState(selectedDayTime)
  const days = Object.keys(dateTimes)
  const shownDay = days.find((day) => day === dayOfChoice(opened)) ?? days[0]
  // Who looks at another day and confirms means that day, not the time that was chosen before.
  const isChoiceInView = Boolean(selectedDayTime) && dayOfChoice(selectedDayTime) === shownDay
  return (
    <>
      <PopupHeader
        title={title}
        subtitle="预约订单中餐品和价格会根据实际情况实时变化，请以实际情况为准"
        onClose={onClose}
      />
      {Boolean(notice) && (
        <View style={styles.ast_marquee}>
          <QVIcon type="clock" size={28} color="#e08a1e" />
          <Text numberOfLines={1} style={styles.notice}>
            {notice}
          </Text>
        </View>
      )}
      <TimePicker {...picker} {...{ dateTimes, shownDay }} onShowDay={setOpened} />
      <BottomButton title="确定" disabled={!isChoiceInView} onPress={onConfirm} />
    </>
  )
}

const styles = StyleSheet.create({
  ast_marquee: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(10),
    height: rpx(60),
    paddingHorizontal: rpx(32),
    backgroundColor: '#fff4e5',
  },
  notice: { flex: 1, fontSize: rpx(22), color: '#8a5a1f' },
})
