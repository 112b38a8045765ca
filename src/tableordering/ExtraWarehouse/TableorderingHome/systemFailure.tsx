import { tablePages } from '@table/config/pages'
import { navClose } from '@table/utils/dialogs'
import { Headerhm } from '@tableKit/kit/Header'
import { nav } from '@/common/base-core/nav'
import { ownWords } from '@/common/base-core/ownWords'
import noNetwork from '@/platform/navigation/noNetwork.svg'
import { usePage } from '@/platform/navigation/PageContext'
import { StatusPage } from './parts/StatusPage'

/** The table could not be joined; its code's parameters came along, so that it can be tried again. */
export default function SystemFailurePage() {
  const { message, ...table } = usePage<{ message: string }>()?.options ?? {}
  return (
    <StatusPage
      header={<Headerhm title="自助点餐" onBack={navClose} />}
      picture={noNetwork}
      title="暂时不能点餐"
      lines={[ownWords(message) || '系统开小差了，请稍后再试', '您也可以请餐厅伙伴帮您点餐']}
      action={{ title: '再试一下', onPress: () => nav.redirectTo(tablePages.welcome, table) }}
    />
  )
}
