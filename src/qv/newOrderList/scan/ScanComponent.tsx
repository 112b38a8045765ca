import { StyleSheet, Text } from 'react-native'
import { CommonConfirm } from '@/common/base-components/popups/CommonConfirm'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { orderListState, setMultipleValues, useOrderList } from '@/qv/newOrderList/state/slice'
import { openScanOrder } from './scanOrder'

const close = () => setMultipleValues({ showScanConfirm: false })

function agree() {
  close()
  openScanOrder(orderListState().scanParams)
}

const buttons = [
  { btnText: '取消', onClick: close },
  { btnText: '同意', isActive: true, onClick: agree },
]

/** Asks before a scanned table code leads away from the list. */
export function ScanComponent() {
  if (!useOrderList('showScanConfirm')) return null
  return (
    <CommonConfirm btnInfo={buttons} maskClick={close}>
      <Text style={styles.title}>开始自助点餐</Text>
      <Text style={styles.line}>点击「同意」前往自助点餐小程序</Text>
    </CommonConfirm>
  )
}

const styles = StyleSheet.create({
  title: {
    marginTop: ypx(24),
    color: colors.text,
    fontSize: ypx(16),
    fontWeight: '500',
    textAlign: 'center',
  },
  line: {
    marginTop: ypx(8),
    marginBottom: ypx(20),
    color: colors.textFaint,
    fontSize: ypx(12),
    textAlign: 'center',
  },
})
