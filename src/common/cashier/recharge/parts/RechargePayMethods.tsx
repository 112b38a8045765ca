import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { payTypeIcon } from '@/common/cashier/api/payTypeIcon'
import { shared } from '@/common/cashier/parts/look'
import { CheckMark } from '@/common/cashier/parts/marks'
import { type PayMethod, payChannel } from '@/common/cashier/recharge/payMethods'

interface RechargePayMethodsProps {
  selected: PayMethod
  onChange: (method: PayMethod) => void
}

export function RechargePayMethods({ selected, onChange }: RechargePayMethodsProps) {
  return (
    <View>
      <Text style={styles.title}>支付方式</Text>
      {payChannel.map((method) => (
        <Pressable
          key={method.code}
          role="radio"
          aria-checked={method === selected}
          style={[shared.row, styles.row]}
          onPress={() => onChange(method)}
        >
          <Image source={{ uri: payTypeIcon(method.code) }} style={styles.icon} />
          <Text style={styles.name}>{method.name}</Text>
          <CheckMark checked={method === selected} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  title: { color: colors.text, fontSize: ypx(14), lineHeight: ypx(26), fontWeight: '600' },
  row: { height: ypx(42), gap: ypx(6) },
  icon: { width: ypx(32), height: ypx(32), marginLeft: -ypx(4) },
  name: { flex: 1, color: colors.text, fontSize: ypx(14) },
})
