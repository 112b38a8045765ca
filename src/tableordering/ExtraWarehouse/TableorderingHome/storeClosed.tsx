import { navClose } from '@table/utils/dialogs'
import { Headerhm } from '@tableKit/kit/Header'
import { nav } from '@/common/base-core/nav'
import { ownWords } from '@/common/base-core/ownWords'
import { usePage } from '@/platform/navigation/PageContext'
import closedShop from '@/qv/common-components/common/common-error-view/img/closedShop.svg'
import { StatusPage } from './parts/StatusPage'

const nearby = 'qvapplinkurl://t1/QV_Mube_1/@/common/storesModules/pages/list'

export default function StoreClosedPage() {
  const { message } = usePage<{ message: string }>()?.options ?? {}
  return (
    <StatusPage
      header={<Headerhm title="自助点餐" onBack={navClose} />}
      picture={closedShop}
      title="餐厅休息中"
      lines={[ownWords(message) || '现在不是营业时间', '欢迎下次再来，也可以看看附近的餐厅']}
      action={{ title: '附近餐厅', onPress: () => nav.navigateWithAction(nearby) }}
    />
  )
}
