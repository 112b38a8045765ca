import { Image, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import clockGrey from '@/qv/enterprise/home/img/clockGrey.svg'
import clockRed from '@/qv/enterprise/home/img/clockRed.svg'

/** What the restaurant offers now, or no longer does. */
export function StoreTag({ title, disabled = false }: { title: string; disabled?: boolean }) {
  return (
    <View style={[styles.tag, disabled && styles.disabled]}>
      <Image source={{ uri: disabled ? clockGrey : clockRed }} style={styles.icon} />
      <Text style={[styles.text, disabled && styles.disabledText]}>{title}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(2),
    height: ypx(16),
    paddingHorizontal: ypx(6),
    borderWidth: 0.5,
    borderColor: colors.brand,
    borderRadius: ypx(8),
    backgroundColor: 'rgba(214, 47, 53, 0.1)',
  },
  disabled: { borderColor: colors.line, backgroundColor: colors.line },
  icon: { width: ypx(10), height: ypx(10) },
  text: { fontSize: ypx(10), color: colors.brand },
  disabledText: { color: colors.textFaint },
})
