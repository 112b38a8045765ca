import { BasePage } from '@/common/base-components/page/BasePage'
import { usePage } from '@/platform/navigation/PageContext'
import { navClose } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { Headerhm } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Header'
import { StatusView } from './parts/StatusView'
import { closedPicture } from './parts/statusPictures'

export default function StoreClosedPage() {
  const { message } = usePage<{ message: string }>()?.options ?? {}
  return (
    <BasePage
      disableScroll
      backgroundColor="#fff"
      showCustomHeader
      renderHeader={<Headerhm title="自助点餐" onBack={navClose} />}
    >
      <StatusView
        picture={closedPicture}
        title="餐厅休息中"
        lines={[message || '现在不是营业时间', '欢迎在营业时间再来，也可以看看附近的餐厅']}
        action={{ title: '知道了', onPress: navClose }}
      />
    </BasePage>
  )
}
