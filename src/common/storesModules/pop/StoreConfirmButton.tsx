/*
 * Draws a gradient button that reports a press through onSelected, or nothing at all while
 * showPackTypes is falsy.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { StoreGradient } from './StoreGradient'

interface StoreConfirmButtonProps {
  /** Without it there is nothing to confirm. */
  showPackTypes?: boolean
  /**
   * Gets a fresh empty object at each press, so the caller takes the choice from its own state, as
   * StorePicker does with place.
   */
  onSelected(choice: object): unknown
}

export function StoreConfirmButton({ showPackTypes, onSelected }: StoreConfirmButtonProps) {
  if (!showPackTypes) return null
  return (
    <TouchableOpacity role="button" activeOpacity={0.75} style={styles.button} onPress={() => onSelected({})}>
      <StoreGradient stop={['#ff7a65', '#ff4647']} />
      <Text style={styles.label}>确定</Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  button: { height: ypx(44), alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: ypx(16), color: colors.surface },
})
