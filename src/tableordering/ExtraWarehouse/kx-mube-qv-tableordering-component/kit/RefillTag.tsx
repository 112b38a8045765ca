import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'

/** Marks a drink that is filled up for nothing. The height is in screen points. */
export function RefillTag({ height = ypx(16) }: { height?: number }) {
  const size = {
    width: 2.6875 * height,
    height,
    borderRadius: 0.25 * height,
    fontSize: 0.65 * height,
    lineHeight: height,
  }
  return (
    <Text numberOfLines={1} style={[styles.tag, size]}>
      可续杯
    </Text>
  )
}

const styles = StyleSheet.create({
  tag: { fontWeight: '500', textAlign: 'center', color: '#2b8a4b', backgroundColor: '#e9f6ec' },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentRefillTag', { default: RefillTag })
