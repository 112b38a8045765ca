import { Headerhm } from '@tableKit/kit/Header'
import { useState } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { webPageTitle } from '@/common/base-components/WebPage'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { decoded } from '@/common/base-core/utilities/decoded'
import { WebView } from '@/platform/components/WebView'
import { usePage } from '@/platform/navigation/PageContext'

/** A survey of the restaurant's, on a web page. */
export default function SurveyPage() {
  const { url = '' } = usePage<{ url: string }>()?.options ?? {}
  const [address] = useState(() => decoded(url))
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<Headerhm title={webPageTitle(address, '用餐调研')} onBack={() => nav.navigateBack()} />}
    >
      <WebView src={address} />
    </BasePage>
  )
}
