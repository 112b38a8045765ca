import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ReminderText } from '@/qv/stores/core/constants'

/** The small label beside a store's name. */
export function StoreTag({ tag: { title = '', style, noBorder } }: { tag: Omit<ReminderText, 'type'> }) {
  return <Text style={[styles.tag, styles[style ?? 'active'], noBorder && styles.borderless]}>{title}</Text>
}

const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: ypx(4),
    borderRadius: ypx(3),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.brand,
    fontSize: ypx(10),
    lineHeight: ypx(15),
    color: colors.brand,
  },
  active: { backgroundColor: colors.brandPale },
  plain: { backgroundColor: '#fff6f6' },
  yellow: { backgroundColor: 'transparent' },
  disabled: { backgroundColor: colors.line, color: colors.textFaint },
  borderless: { borderColor: 'transparent' },
})
