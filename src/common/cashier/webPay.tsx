import { useEffect } from 'react'
import { useWebPageParams } from '@/common/base-components/WebPage'
import { decoded } from '@/common/base-core/utilities/decoded'
import { WebView } from '@/platform/components/WebView'
import { setNavigationBarTitle } from '@/platform/navigation/pageTitle'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { isPayAddress } from './config'
import { payHelper } from './paying/payHelper'

function record({ detail: { data } }: { detail: { data: unknown } }) {
  const [posted] = [data].flat() as ({ balanceFinish?: boolean } | null | undefined)[]
  if (data) payHelper.storePageMessage({ balanceFinish: posted?.balanceFinish ?? false })
}

/** A page of the payment system. Links can open it, so it shows no other address. */
export default function WebPayPage() {
  const { url, title } = useWebPageParams()
  const address = decoded(url)
  const isAllowed = isPayAddress(address)
  useEffect(() => {
    if (isAllowed && title) setNavigationBarTitle({ title: decoded(title) })
  }, [isAllowed, title])

  if (!isAllowed)
    return <CommonErrorView titleArr={['这不是有效的支付页面']} subtitleArr={['请返回订单重新发起支付']} />
  return <WebView src={address} title="收银台" onMessage={record} />
}
