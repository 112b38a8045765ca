import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ink } from '@/qv/common-components/business/bill/look'

/** How far the kitchen is with all that the table has ordered. */
export function CookingStatus() {
  const progress = useAppSelector(({ orders }) => orders.orderAiStatus)
  const isFollowed = useAppSelector(({ misc }) => Boolean(Number(misc.miscSwitch.configMap?.aIByStoreStatus)))
  const { orderFinishTime, orderCompleteTime } = (isFollowed && progress) || {}
  if (Number(orderFinishTime) > 0) return <Text style={styles.text}>餐品已制作完成</Text>
  if (!orderCompleteTime || orderCompleteTime === '0') return <Text style={styles.text}>美食正在制作中</Text>
  return (
    <Text style={styles.text}>
      预计<Text style={styles.time}>{orderCompleteTime}</Text>全部完成
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { marginLeft: ypx(16), fontSize: ypx(12), color: ink.hint },
  time: { marginHorizontal: ypx(2), fontSize: ypx(14), fontWeight: '600', color: colors.kitRed },
})
