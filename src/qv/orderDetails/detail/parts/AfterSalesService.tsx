import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import { contactCustomerService } from '@/qv/orderDetails/detail/actions/customerService'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { AFTER_SALES_KEYS } from '@/qv/orderDetails/model/constants'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { openRefund } from '@/qv/orderDetails/state/refunds'
import { LateCard } from './LateCard'

/** The order's complaints and refunds, each with how it stands. */
export function AfterSalesService({ order: { complaintHistoryData } }: { order: ShownOrder }) {
  const open = useOneAtATime((key: string, refundNo?: string) =>
    key === AFTER_SALES_KEYS.REFUND
      ? openRefund(refundNo)
      : nav.navigateTo(ORDER_PAGES.AFTER_SALES_DETAIL, { key }),
  )
  if (complaintHistoryData.length === 0) return null
  return (
    <LateCard>
      <TitleWrapper title="售后服务" reason="有疑问找客服" onReasonClick={contactCustomerService}>
        {complaintHistoryData.map(({ key, title, stateText, createTime, refund }) => (
          <Pressable
            key={`${key}${createTime}`}
            role="button"
            onPress={() => open(key, refund?.refundNo)}
            style={styles.row}
          >
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.state}>{stateText}</Text>
            <QVIcon type="arrow-right" size={30} color={colors.kitRed} />
          </Pressable>
        ))}
      </TitleWrapper>
    </LateCard>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingBottom: rpx(24) },
  title: { flex: 1, color: '#333333', fontSize: rpx(26) },
  state: { color: colors.kitRed, fontSize: rpx(26) },
})
