import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { shared } from '@/common/cashier/parts/look'

export const invoiceHint = '请联系Torvanel客服开票'

/** A label at the left and its value at the right. */
export function FactRow({ label, children }: { label: string; children?: ReactNode }) {
  return (
    <View style={[shared.row, styles.row]}>
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={styles.value}>
        {children}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { height: ypx(28), gap: ypx(16) },
  label: { color: colors.textSoft, fontSize: ypx(13) },
  value: { flex: 1, color: colors.text, fontSize: ypx(13), textAlign: 'right' },
})
