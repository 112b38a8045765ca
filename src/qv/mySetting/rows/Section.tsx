import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** Rows that belong together. */
export function Section({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      {Boolean(title) && (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  // The ground shows as a line between the rows.
  section: { marginTop: ypx(10), gap: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  title: {
    height: ypx(20),
    lineHeight: ypx(20),
    paddingHorizontal: ypx(12),
    fontSize: ypx(12),
    color: '#888',
    backgroundColor: '#f5f5f5',
  },
})
