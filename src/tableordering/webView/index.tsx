import { useEffect, useLayoutEffect } from 'react'
import { useWebPageParams, WebPage } from '@/common/base-components/WebPage'
import { decoded } from '@/common/base-core/utilities/decoded'
import { eventCenter } from '@/platform/events'

export default function TableWebView() {
  const { url, title } = useWebPageParams()
  useLayoutEffect(() => {
    eventCenter.trigger('webViewComponentWillMount')
  }, [])
  useEffect(() => {
    console.log('webview', url, title, decoded(url), decoded(title))
    console.log('render finalUrl', decoded(url))
  }, [url, title])
  return <WebPage defaultTitle="详情页" />
}
