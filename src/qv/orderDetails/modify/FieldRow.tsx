import type { ComponentType, ReactNode } from 'react'
import { Pressable, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface RowProps {
  label: string
  required?: boolean
  error?: string
}

function FieldRow({ label, required, error, children }: RowProps & { children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>
        {label}
        {required && <Text style={styles.mark}> *</Text>}
      </Text>
      <View style={styles.field}>
        {children}
        {error && (
          <Text role="alert" style={styles.error}>
            {error}
          </Text>
        )}
      </View>
    </View>
  )
}

interface InputRowProps extends RowProps, TextInputProps {
  as?: ComponentType<TextInputProps>
}

export function InputRow({ label, required, error, as: Field = TextInput, ...input }: InputRowProps) {
  return (
    <FieldRow label={label} required={required} error={error}>
      <Field
        aria-label={label}
        placeholderTextColor="#bbbbbb"
        {...input}
        style={[styles.value, withoutFocusRing]}
      />
    </FieldRow>
  )
}

export function PlaceRow({ address, onPress }: { address: string; onPress(): void }) {
  return (
    <FieldRow label="收货地址" required>
      <Pressable role="button" aria-label={`收货地址 ${address}`} onPress={onPress} style={styles.place}>
        <Text style={[styles.value, styles.address]}>{address || '请选择收货地址'}</Text>
        <QVIcon type="arrow-right" size={32} color={colors.textFaint} />
      </Pressable>
    </FieldRow>
  )
}

const line = { paddingVertical: ypx(16), fontSize: ypx(15), lineHeight: ypx(21) }

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: -0.5, borderTopWidth: 0.5, borderColor: colors.line },
  label: { ...line, minWidth: ypx(88), color: colors.textSoft },
  mark: { color: colors.kitRed },
  field: { flex: 1 },
  value: { ...line, color: colors.text },
  error: { marginTop: -ypx(12), marginBottom: ypx(8), color: colors.kitRed, fontSize: ypx(11) },
  place: { flexDirection: 'row', alignItems: 'center' },
  address: { flex: 1 },
})
