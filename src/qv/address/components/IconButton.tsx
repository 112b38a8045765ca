import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { rpx } from '@/common/base-core/metrics'

interface IconButtonProps {
  label: string
  onPress(): unknown
  children: ReactNode
}

/** A small sign with room for a finger around it. */
export function IconButton({ label, onPress, children }: IconButtonProps) {
  return (
    <TouchableOpacity role="button" aria-label={label} style={styles.button} onPress={() => onPress()}>
      {children}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', width: rpx(68), height: rpx(68) },
})
