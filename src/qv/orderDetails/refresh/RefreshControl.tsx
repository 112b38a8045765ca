import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useRefreshContext } from './contexts'

/** What shows above the content while that is pulled down. */
export function RefreshControl() {
  const { animate, end, showControl } = useRefreshContext()
  const resting = end ? '刷新完成' : '下拉刷新订单'
  return (
    <View style={styles.control}>
      {showControl && <ActivityIndicator color={colors.brand} animating={animate} hidesWhenStopped={false} />}
      <Text style={styles.text}>{animate ? '正在刷新' : resting}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  control: {
    position: 'absolute',
    bottom: rpx(16),
    height: rpx(350),
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: rpx(8),
  },
  text: { color: colors.textSoft, fontSize: rpx(22) },
})
