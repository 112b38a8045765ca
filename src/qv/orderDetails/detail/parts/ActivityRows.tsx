import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { cancelStateList } from '@/qv/orderDetails/model/status/keys'
import { doShowAlert } from '@/qv/orderDetails/state/slice'

/** The task that the order counts for, and what is promised should it be late. */
export function ActivityRows({
  order: { drActivity, lightTakeActivity, orderStatus },
}: {
  order: ShownOrder
}) {
  const promise = cancelStateList.includes(orderStatus.key ?? 0) ? undefined : lightTakeActivity
  if (!drActivity?.campaignName && !promise) return null
  const showRule = () => doShowAlert({ title: '活动规则', desc: promise?.rule, cancelTextRed: true })
  return (
    <TitleWrapper title="本单活动" rule={promise?.rule && '规则'} onRuleClick={showRule}>
      {drActivity?.campaignName ? (
        <Row tag="任务" text={drActivity.campaignName} state={drActivity.rewardText} />
      ) : null}
      {promise && (
        <Row tag="超时礼" text={promise.campaignName} state={orderStatus.isTimeout ? '已超时' : undefined} />
      )}
    </TitleWrapper>
  )
}

function Row({ tag, text, state }: { tag: string; text: string; state?: string }) {
  return (
    <View style={styles.row}>
      <Text style={styles.tag}>{tag}</Text>
      <Text style={styles.text}>{text}</Text>
      {state ? <Text style={styles.state}>{state}</Text> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(12), paddingBottom: rpx(24) },
  tag: {
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    backgroundColor: colors.brandPale,
    color: colors.kitRed,
    fontSize: rpx(20),
    lineHeight: rpx(32),
  },
  text: { flex: 1, color: '#333333', fontSize: rpx(24) },
  state: { color: colors.kitRed, fontSize: rpx(24) },
})
