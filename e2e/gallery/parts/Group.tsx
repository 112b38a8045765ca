import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'

/** A control in its states, side by side under its name. */
export function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.group}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.samples}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  title: { fontSize: 13, color: '#999' },
  samples: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
})
