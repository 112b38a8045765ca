import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface CommonConfirmProps {
  btnInfo: { btnText: string; isActive?: boolean; onClick(): void }[]
  maskClick?(): void
  children: ReactNode
}

export function CommonConfirm({ btnInfo, maskClick, children }: CommonConfirmProps) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <Pressable aria-hidden onPress={maskClick} style={[StyleSheet.absoluteFill, styles.mask]} />
      <View role="dialog" style={styles.card}>
        {children}
        <View style={styles.buttons}>
          {btnInfo.map(({ btnText, isActive, onClick }, index) => (
            <Pressable
              key={btnText}
              role="button"
              onPress={onClick}
              style={[styles.cell, index > 0 && styles.later]}
            >
              <Text style={[styles.label, isActive && styles.active]}>{btnText}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 888, alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  card: { width: ypx(260), borderRadius: ypx(8), backgroundColor: colors.surface },
  buttons: {
    height: ypx(44),
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  later: { borderLeftWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  label: { color: '#333333', fontSize: ypx(16) },
  active: { color: colors.brand, fontWeight: '500' },
})
