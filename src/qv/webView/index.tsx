import { useState } from 'react'
import { WebPage } from '@/common/base-components/WebPage'
import { eventCenter } from '@/platform/events'

export default function DeliveryWebView() {
  // Listeners prepare what the web page asks for as soon as it runs, so they hear of it before it is drawn.
  useState(() => void eventCenter.trigger('webViewComponentWillMount'))
  return <WebPage defaultTitle="评论" />
}
