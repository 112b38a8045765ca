/*
 * Draws the bar at the top of the discount centre: a centred title and a close button at the right
 * edge. It keeps no state; a press goes straight to `onClose`, and loading the module also
 * registers the component under a long key.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface DiscountCenterHeaderProps {
  title?: string
  onClose(): void
}

/**
 * An empty title counts as none, because of `||`, and shows the general name. The button is
 * positioned absolutely, so it takes no room in the row and the title stays centred in the full
 * width.
 */
export function DiscountCenterHeader({ title, onClose }: DiscountCenterHeaderProps) {
  return (
    <View style={styles.bar}>
      <Text role="heading" style={styles.title}>
        {title || '优惠中心'}
      </Text>
      <Pressable role="button" aria-label="关闭" style={styles.close} onPress={onClose}>
        <QVIcon type="close" size={36} color={colors.textSoft} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    justifyContent: 'center',
    height: ypx(46),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(18), fontWeight: '500', color: '#111111' },
  close: {
    position: 'absolute',
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(50),
    height: ypx(46),
  },
})

register(
  'tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCouponComponentscopyDiscountCenterHeader',
  {
    default: DiscountCenterHeader,
  },
)
