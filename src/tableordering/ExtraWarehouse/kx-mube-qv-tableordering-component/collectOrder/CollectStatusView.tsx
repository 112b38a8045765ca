import { RefillTag } from '@tableKit/kit/RefillTag'
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'

/** New, hot or refilled for free: small marks on a dish's picture. */
export function CollectStatusView({ STATUS_TAG, CAN_REFILL }: { STATUS_TAG?: string; CAN_REFILL: boolean }) {
  if (!STATUS_TAG && !CAN_REFILL) return null
  return (
    <View style={styles.marks}>
      {!!STATUS_TAG && (
        <NetworkImage
          src={STATUS_TAG}
          style={[styles.status, { borderBottomRightRadius: CAN_REFILL ? 0 : ypx(4) }]}
        />
      )}
      {CAN_REFILL && <RefillTag />}
    </View>
  )
}

const styles = StyleSheet.create({
  marks: { position: 'absolute', top: 0, left: 0, flexDirection: 'row' },
  status: {
    width: ypx(30),
    height: ypx(16),
    borderTopLeftRadius: ypx(4),
    borderTopRightRadius: ypx(4),
    overflow: 'hidden',
  },
})
