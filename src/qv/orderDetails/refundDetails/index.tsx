import { useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { QVMealDetailItem } from '@/qv/common-components/advanced/QVMealDetailItem'
import type { SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { AfterSalesFrame, Nothing } from '@/qv/orderDetails/components/AfterSalesFrame'
import { RefundFooter, StatusCard } from '@/qv/orderDetails/components/RefundParts'
import { RefundRuleLayer } from '@/qv/orderDetails/components/RefundRuleLayer'
import { Step } from '@/qv/orderDetails/components/Step'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import { contactCustomerService } from '@/qv/orderDetails/detail/actions/customerService'
import { pictureOf } from '@/qv/orderDetails/model/lines/convertOrderItems'
import { isUnderWay, refundInfoOf, refundStateOf } from '@/qv/orderDetails/model/refunds/afterSales'
import { dateOf } from '@/qv/orderDetails/model/times'
import { useFollowedOrder } from '@/qv/orderDetails/state/useFollowedOrder'
import type { RefundInfo } from '@/qv/orderDetails/wire/afterSales'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'

const wordings = {
  merchantConfirmation: { status: '等待餐厅确认', desc: '餐厅确认后，款项将原路退回' },
  refundsInProgress: { status: '退款中', desc: '款项将原路退回，请留意到账通知' },
  refunded: { status: '退款成功', desc: '到账时间以支付渠道为准，请注意查收' },
  refundsNotAgreed: { status: '退款未通过', desc: '如有疑问，请联系客服' },
}

/** How a refund stands, and what it is for: the one that the route names, else the order's newest. */
export default function RefundDetailsPage() {
  const refundNo = usePage()?.options.refundNo
  const refund = useAppSelector(({ order_detail: { orderItemsData: order, complaintHistoryData } }) => {
    const known = [order && refundInfoOf(order), ...complaintHistoryData.map((record) => record.refund)]
    return known.find((each) => refundNo && each?.refundNo === refundNo) ?? known[0]
  })
  useFollowedOrder(Boolean(refund && isUnderWay(refund)))
  return (
    <AfterSalesFrame
      title="退款详情"
      footer={<RefundFooter text="联系客服" onPress={contactCustomerService} />}
    >
      {refund ? <Refund refund={refund} /> : <Nothing titleArr={['暂无退款记录']} />}
    </AfterSalesFrame>
  )
}

function Refund({ refund }: { refund: RefundInfo }) {
  const cmsData = useAppSelector((state) => state.order_detail.cmsData)
  const rules = useRef<SlideLayerHandle>(null)
  const state = refundStateOf(refund) ?? 'merchantConfirmation'
  const { steps = [], products = [] } = refund
  const reached = steps.flatMap(({ time, ...step }) => (time ? { ...step, time } : []))
  return (
    <>
      <StatusCard {...wordings[state]} />
      <TitleWrapper
        title={state === 'refundsNotAgreed' ? '申请金额 ' : '退款金额 '}
        sup={`¥${separateLightPrice(refund.refundAmount)}`}
        reason={cmsData.refundRule && '退款规则'}
        onReasonClick={() => rules.current?.openAction()}
        hiddenShadow
      >
        <View role="list" style={styles.steps}>
          {reached.map(({ title, desc, time }, place) => (
            <Step
              key={title}
              label={title}
              note={desc}
              time={dateOf(time)}
              isCurrent={place === reached.length - 1}
            />
          ))}
        </View>
      </TitleWrapper>
      <TitleWrapper title="退款信息" hiddenShadow>
        {products.map(({ quantity = 1, ...product }) => (
          <QVMealDetailItem
            key={product.id}
            item={{ ...product, quantity, imgUrl: pictureOf(product.imageName, { cmsData }) }}
            isLast
          />
        ))}
        <Fact name="退款原因" value={refund.reason} />
        {refund.refundChannel ? <Fact name="退回方式" value={refund.refundChannel} /> : null}
        <Fact name="退款编号" value={refund.refundNo} />
      </TitleWrapper>
      <RefundRuleLayer ref={rules} rule={cmsData.refundRule} />
    </>
  )
}

const Fact = ({ name, value }: { name: string; value: string }) => (
  <View style={styles.fact}>
    <Text style={styles.name}>{name}</Text>
    <Text selectable style={styles.value}>
      {value}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  steps: { paddingBottom: ypx(16) },
  fact: { flexDirection: 'row', gap: ypx(24), paddingBottom: ypx(12) },
  name: { color: colors.textFaint, fontSize: ypx(13) },
  value: { flex: 1, color: '#333333', fontSize: ypx(13), textAlign: 'right' },
})
