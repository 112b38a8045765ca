import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { withoutFocusRing } from '@/platform/focus'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { PhoneInput } from '@/qv/common-components/common/PhoneInput'

interface PhoneCardProps {
  /** Absent while the customer has left their own number. */
  phone?: string
  onChange(phone: string): void
}

/** Whom the store calls about a carry-out order. */
export function PhoneCard({ phone, onChange }: PhoneCardProps) {
  const own = useAppSelector((state) => state.initial_data.userInfo?.phone ?? '')
  return (
    <View style={[look.card, look.row, styles.card]}>
      <Text style={look.title}>预留电话</Text>
      <PhoneInput
        aria-label="预留电话"
        placeholder="请输入手机号，方便餐厅联系您"
        placeholderTextColor={ink.hint}
        value={phone ?? own}
        onChangeText={onChange}
        style={styles.input}
      />
      <QVIcon type="edit" size={28} color={ink.hint} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { height: rpx(100), marginTop: rpx(32), gap: rpx(12) },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    textAlign: 'right',
    fontSize: rpx(28),
    color: ink.strong,
    ...withoutFocusRing,
  },
})
