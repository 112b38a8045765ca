/*
 * Draws two equally wide buttons side by side: an outlined one that calls onGoStorePage and a
 * gradient one that calls onPress. It keeps no state and passes no arguments on, so the caller
 * must already hold the store that is meant.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { StoreGradient } from './StoreGradient'

/** The two answers to "is this your store?". */
export function StoreBar({ onGoStorePage, onPress }: { onGoStorePage(): void; onPress(): void }) {
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        role="button"
        style={[styles.button, styles.outlined]}
        onPress={() => onGoStorePage()}
      >
        <Text style={styles.other}>选择其它门店</Text>
      </TouchableOpacity>
      <TouchableOpacity role="button" style={styles.button} onPress={() => onPress()}>
        <StoreGradient />
        <Text style={styles.confirm}>确认</Text>
      </TouchableOpacity>
    </View>
  )
}

/**
 * button does not clip its children, so its radius has to match the ypx(6) by which StoreGradient
 * rounds itself.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: ypx(15), paddingHorizontal: ypx(15), paddingBottom: ypx(15) },
  button: { flex: 1, height: ypx(44), alignItems: 'center', justifyContent: 'center', borderRadius: ypx(6) },
  outlined: { borderWidth: 1, borderColor: '#ff4647' },
  other: { fontSize: ypx(14), color: '#ff4647' },
  confirm: { fontSize: ypx(14), color: colors.surface },
})
