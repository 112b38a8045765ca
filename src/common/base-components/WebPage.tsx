import { useEffect } from 'react'
import { decoded } from '@/common/base-core/utilities/decoded'
import { WebView } from '@/platform/components/WebView'
import { eventCenter } from '@/platform/events'
import { setNavigationBarTitle } from '@/platform/navigation/navigationBar'
import { usePage } from '@/platform/navigation/PageContext'

/** What a page that shows a web page is opened with; the address and the title are URI components. */
interface WebPageParams {
  url?: string
  title?: string
  /** The event on which the web page's messages are passed on. */
  eventName?: string
}

export function useWebPageParams(): WebPageParams {
  return usePage()?.options ?? {}
}

/** A web page that fills a page of the bundle. */
export function WebPage({ defaultTitle }: { defaultTitle: string }) {
  const { url, title, eventName } = useWebPageParams()
  const shownTitle = title ? decoded(title) : defaultTitle

  useEffect(() => {
    if (shownTitle !== defaultTitle) setNavigationBarTitle({ title: shownTitle })
  }, [shownTitle])
  useEffect(() => () => void eventCenter.trigger('webViewComponentWillUnmount'), [])

  return (
    <WebView
      src={decoded(url)}
      title={shownTitle}
      onMessage={(message) => eventName && eventCenter.trigger(eventName, message)}
    />
  )
}
