import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { Dialog } from '@/qv/orderDetails/components/Dialog'

/** Nothing can be wrong with food that has not been picked up. */
export function RefundPickupConfirm({ onCancel, onConfirmed }: { onCancel(): void; onConfirmed(): void }) {
  return (
    <Dialog
      title={'取餐后才可进行申请售后\n确认您已经取到了餐品?'}
      color={ThemeColorManager.getPrimaryColor()}
      onDismiss={onCancel}
      style={styles.box}
      buttonsStyle={styles.buttons}
      buttons={[
        { text: '还未取餐', onPress: onCancel },
        { text: '我已取餐', onPress: onConfirmed, isFilled: true },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  box: { height: rpx(288), justifyContent: 'flex-end', backgroundColor: '#fefffe' },
  buttons: { marginTop: rpx(44) },
})
