import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface FormRowProps {
  title: string
  desc?: string
  /** What the row asks for, when nothing is chosen yet. */
  isPlaceholder?: boolean
  isFirst?: boolean
  label: string
  tag?: ReactNode
  onPress?(): unknown
}

/** One thing that the order needs: where, from which restaurant, when. */
export function FormRow({ title, desc, isPlaceholder, isFirst, label, tag, onPress }: FormRowProps) {
  return (
    <Pressable
      role={onPress && 'button'}
      aria-label={onPress && `${label}：${title}`}
      disabled={!onPress}
      style={[styles.row, isFirst && styles.first]}
      onPress={onPress}
    >
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={isPlaceholder ? styles.placeholder : styles.title}>
            {title}
          </Text>
          {tag}
        </View>
        {desc && (
          <Text numberOfLines={1} style={styles.desc}>
            {desc}
          </Text>
        )}
      </View>
      {onPress && (
        <Arrow direction="right" size={8} lineWidth={14} color={colors.textFaint} style={styles.arrow} />
      )}
    </Pressable>
  )
}

/** Stands for a text that is on its way. */
export const SkeletonText = ({ style }: { style?: object }) => <View style={[styles.skeleton, style]} />

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(52),
    marginHorizontal: ypx(20),
    borderTopWidth: 1,
    borderTopColor: '#F3F3F3',
    backgroundColor: colors.surface,
  },
  first: { borderTopWidth: 0 },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: ypx(6) },
  title: { flexShrink: 1, fontSize: ypx(16), fontWeight: '700', color: '#333' },
  placeholder: { flexShrink: 1, fontSize: ypx(18), fontWeight: '700', color: colors.textFaint },
  desc: { marginTop: ypx(2), fontSize: ypx(12), color: colors.textFaint },
  arrow: { width: ypx(8), height: ypx(12), marginLeft: ypx(8) },
  skeleton: { width: ypx(50), height: ypx(16), backgroundColor: '#d0d0d0' },
})
