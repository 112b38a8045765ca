import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface RowProps {
  label: string
  value: string
  /** The value only says what could stand there. */
  isHint?: boolean
  valueStyle?: StyleProp<TextStyle>
  /** It has no line above it. */
  isFirst?: boolean
  onPress?: () => unknown
}

/** A label with its value at the right, and an arrow when a tap changes it. */
export function Row({ label, value, isHint, valueStyle, isFirst, onPress }: RowProps) {
  const Frame = onPress ? Pressable : View
  return (
    <Frame
      {...(onPress && { role: 'button', onPress })}
      style={[look.row, styles.row, !isFirst && look.hairline]}
    >
      <Text style={styles.label}>{label}</Text>
      <Text style={[styles.value, isHint && styles.hint, valueStyle]}>{value}</Text>
      {onPress && <QVIcon type="arrow-right" size={32} color={ink.hint} />}
    </Frame>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: rpx(100), paddingVertical: rpx(12) },
  label: { marginRight: rpx(32), fontSize: rpx(28), color: ink.strong },
  value: { flex: 1, textAlign: 'right', fontSize: rpx(26), lineHeight: rpx(36), color: ink.strong },
  hint: { color: ink.hint },
})
