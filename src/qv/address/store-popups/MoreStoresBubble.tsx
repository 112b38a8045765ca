import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/** Says that the list goes on below what is seen. */
export function MoreStoresBubble({ visible, onPress }: { visible: boolean; onPress(): void }) {
  return (
    <Pressable
      role="button"
      aria-hidden={!visible}
      style={[styles.bubble, !visible && styles.hidden]}
      onPress={onPress}
    >
      <Text style={styles.text}>更多餐厅</Text>
      <QVIcon type="arrow-down" size={26} color={colors.surface} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    bottom: ypx(49),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(2),
    height: ypx(28),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(14),
    backgroundColor: colors.mask,
    ...transition('opacity', 200),
  },
  hidden: { opacity: 0, pointerEvents: 'none' },
  text: { fontSize: ypx(12), color: colors.surface },
})
