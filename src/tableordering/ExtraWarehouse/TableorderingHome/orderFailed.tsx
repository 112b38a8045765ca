import { Headerhm } from '@tableKit/kit/Header'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { nav } from '@/common/base-core/nav'
import { ownWords } from '@/common/base-core/ownWords'
import { usePage } from '@/platform/navigation/PageContext'
import failedOrder from '@/qv/common-components/common/common-error-view/img/failedOrder.svg'
import { backToMenu } from '@/tableordering/ExtraWarehouse/TableorderingOrder/frame/backToMenu'
import { StatusPage } from './parts/StatusPage'
import { headerBg } from './parts/statusPictures'

/** The kitchen did not get the order, and the cart is as it was. */
export default function OrderFailedPage() {
  const { message } = usePage<{ message: string }>()?.options ?? {}
  useLightStatusBar(true)
  return (
    <StatusPage
      header={<Headerhm bg={headerBg} title="下单失败" onBack={() => nav.navigateBack()} />}
      picture={failedOrder}
      title="下单没有成功"
      lines={[ownWords(message) || '网络不太顺畅，餐厅还没有收到订单', '您选好的餐品都还在购物车里']}
      action={{ title: '返回菜单', onPress: backToMenu }}
      secondAction={{ title: '再试一下', onPress: () => nav.navigateBack() }}
    />
  )
}
