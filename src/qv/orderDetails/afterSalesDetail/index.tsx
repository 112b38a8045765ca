/*
 * Shows what became of a customer's request after the sale. The route's key picks the view: the
 * refund key opens the refund page, and the rest go to a list drawn from the complaint history in
 * the store, narrowed to that key. The first record gives the status at the top, and each record
 * follows as two steps, sent and answered.
 */
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePage } from '@/platform/navigation/PageContext'
import { AfterSalesFrame, Nothing } from '@/qv/orderDetails/components/AfterSalesFrame'
import { RefundFooter, StatusCard } from '@/qv/orderDetails/components/RefundParts'
import { Step } from '@/qv/orderDetails/components/Step'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import { contactCustomerService } from '@/qv/orderDetails/detail/actions/customerService'
import { AFTER_SALES_KEYS } from '@/qv/orderDetails/model/constants'
import { dateOf } from '@/qv/orderDetails/model/times'
import RefundDetailsPage from '@/qv/orderDetails/refundDetails'
import { useFollowedOrder } from '@/qv/orderDetails/state/useFollowedOrder'
import type { AfterSalesRecord } from '@/qv/orderDetails/wire/afterSales'

/** The order's refund, complaints or requests for what was missing, whichever the route names. */
export default function AfterSalesDetailPage() {
  const key = usePage<{ key: string }>()?.options.key
  // Complaints is a component of its own, so its store and follow hooks run just for that branch.
  return key === AFTER_SALES_KEYS.REFUND ? <RefundDetailsPage /> : <Complaints kind={key} />
}

function Complaints({ kind }: { kind?: string }) {
  const history = useAppSelector((state) => state.order_detail.complaintHistoryData)
  const records = history.filter(({ key }) => key === kind)
  // Nothing sorts here: the history has to come with its newest record first, or the card at the
  // top shows an old status.
  const [newest] = records
  // True as long as one record has no reply, an older one included; without records it is false.
  useFollowedOrder(records.some(({ reply }) => !reply))
  return (
    <AfterSalesFrame
      title="售后详情"
      footer={<RefundFooter text="联系客服" onPress={contactCustomerService} />}
    >
      {newest ? (
        <StatusCard
          status={newest.stateText}
          desc={newest.reply ? '感谢您的反馈，如仍有疑问请联系客服' : '餐厅正在核实，请保持手机畅通'}
        />
      ) : (
        <Nothing titleArr={['暂无售后记录']} />
      )}
      {records.map((record) => (
        <Complaint key={record.createTime} record={record} />
      ))}
    </AfterSalesFrame>
  )
}

const Complaint = ({
  record: { title, content, reply, createTime, updateTime },
}: {
  record: AfterSalesRecord
}) => (
  <TitleWrapper title={title} hiddenShadow>
    <View role="list" style={styles.steps}>
      <Step label="提交反馈" time={dateOf(createTime)} note={content} />
      <Step label={reply ? '餐厅已回复' : '餐厅处理中'} time={dateOf(updateTime)} note={reply} isCurrent />
    </View>
  </TitleWrapper>
)

const styles = StyleSheet.create({ steps: { paddingBottom: ypx(16) } })
