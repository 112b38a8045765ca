import { StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { PAGE_GREY } from './constants'
import { ListHeader } from './parts/ListHeader'
import { Loading } from './parts/Loading'
import { OrderList } from './parts/OrderList'
import { Tab } from './parts/Tab'
import { ScanComponent } from './scan/ScanComponent'
import type { PageParams } from './state/pageParams'
import { useOrderListPage } from './useOrderListPage'

/** Keeps the list clear of the phone's tab bar, or of its home indicator. */
function SafeArea({ params: { showTabbar, tabbarHeight } }: { params: PageParams }) {
  return <View style={{ height: showTabbar ? ypx(tabbarHeight) : screen.iphoneXBottomHolderHeight }} />
}

/** "我的订单": the customer's orders, with a tab for each way of ordering. */
export default function OrderListPage() {
  const params = useOrderListPage()
  return (
    <BasePage
      disableScroll
      backgroundColor={PAGE_GREY}
      style={styles.page}
      showCustomHeader
      renderHeader={<ListHeader params={params} />}
      renderModelContent={<Loading />}
    >
      <Tab />
      <OrderList pageParams={params} />
      <ScanComponent />
      <SafeArea params={params} />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: PAGE_GREY },
})
