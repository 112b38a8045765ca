import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { BottomButton } from '@/qv/stores/components/BottomButton'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import { TimePicker, type TimePickerProps } from './TimePicker'

interface TimeSheetProps extends TimePickerProps {
  title: string
  /** Says which days or periods take no bookings. */
  notice?: string
  onConfirm(): void
  onClose(): void
}

/** All that a time popup shows, for delivery and carry-out alike. */
export function TimeSheet({ title, notice, onConfirm, onClose, ...picker }: TimeSheetProps) {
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
      <TimePicker {...picker} />
      <BottomButton title="确定" disabled={!picker.selectedDayTime} onPress={onConfirm} />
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
