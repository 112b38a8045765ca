/*
 * Loads the member's borrowings and shows them as a scrolling list of cards. MemberContent stands
 * between the record and the list, so the code here deals only with orders that have arrived: an
 * empty array leads to an invitation to borrow.
 */
import { FlatList, StyleSheet } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { batteryApi } from './BatteryApi'
import { BorrowCard } from './parts/BorrowCard'

const home = '@/qv/toBattery/home'
/**
 * Goes back to the borrowing page rather than opening a second copy; the callback redirects there
 * instead, which doesn't leave this page behind it.
 */
const borrow = () => nav.navigateBackToPage(home, () => void nav.redirectTo(home))

/** All the power banks that the member has borrowed. */
export default function BatteryOrdersPage() {
  // The method can be passed on without its object because it is an arrow function bound to
  // batteryApi.
  const record = useMemberRecord(batteryApi.orders)
  return (
    <BasePage title="充电订单" disableScroll backgroundColor={colors.page}>
      <MemberContent record={record}>
        {(orders) =>
          orders.length === 0 ? (
            <ListEmpty texts="还没有借过充电宝" action="去借一个" onPress={borrow} />
          ) : (
            <FlatList
              data={orders}
              keyExtractor={({ orderId }) => orderId}
              renderItem={({ item }) => <BorrowCard orderInfo={item} />}
              contentContainerStyle={styles.list}
            />
          )
        }
      </MemberContent>
    </BasePage>
  )
}

const styles = StyleSheet.create({ list: { paddingVertical: ypx(10), gap: ypx(10) } })
