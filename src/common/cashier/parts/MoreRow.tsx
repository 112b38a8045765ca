import { Pressable, StyleSheet, Text } from 'react-native'
import { Arrow } from '@/common/base-components/icons/Arrow'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { shared } from './look'

/** Unfolds what follows, for good. */
export function MoreRow({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Pressable role="button" aria-label={title} style={[shared.row, styles.row]} onPress={onPress}>
      <Text style={styles.title}>{title}</Text>
      <Arrow direction="bottom" size={11} lineWidth={16} color={colors.textFaint} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { height: ypx(44), justifyContent: 'center', gap: ypx(5) },
  title: { color: colors.textSoft, fontSize: ypx(13) },
})
