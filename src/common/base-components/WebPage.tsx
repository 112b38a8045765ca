import { useEffect, useLayoutEffect } from 'react'
import { decoded } from '@/common/base-core/utilities/decoded'
import { isOwnAddress } from '@/common/network/deployment'
import { WebView } from '@/platform/components/WebView'
import { eventCenter, eventsByName } from '@/platform/events'
import { usePage, usePageVisible } from '@/platform/navigation/PageContext'
import { setNavigationBarTitle } from '@/platform/navigation/pageTitle'

declare module '@/platform/events' {
  interface AppEvents {
    webViewComponentWillMount: []
    webViewComponentWillUnmount: []
  }
}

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

/** What stands above a web page. Links can open any, so a stranger's says whose it is: the end of a host names its owner. */
export function webPageTitle(address: string, ownTitle: string): string {
  if (!URL.canParse(address) || isOwnAddress(address)) return ownTitle
  const { host } = new URL(address)
  return host.length > 24 ? `…${host.slice(-24)}` : host
}

/** A web page that fills a page of the bundle. */
export function WebPage({ defaultTitle }: { defaultTitle: string }) {
  const { url, title, eventName } = useWebPageParams()
  const visible = usePageVisible()
  const address = decoded(url)
  const shownTitle = webPageTitle(address, title ? decoded(title) : defaultTitle)
  // A link names the event beside the address, and a stranger's page is to fire none of the bundle's.
  const event = isOwnAddress(address) ? eventName : undefined

  // The title goes to the page on top, which is another one when this one was left while its code loaded.
  useEffect(() => {
    if (visible && shownTitle !== defaultTitle) setNavigationBarTitle({ title: shownTitle })
  }, [visible, shownTitle])
  useLayoutEffect(() => () => void eventCenter.trigger('webViewComponentWillUnmount'), [])

  return (
    <WebView
      src={address}
      title={shownTitle}
      onMessage={(message) => event && eventsByName.trigger(event, message)}
    />
  )
}
