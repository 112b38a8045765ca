import { tdTracker } from '@/common/tracking/tdTracker'

const aiTrackingEvents = {
  ai_settlement_viewreport_click: ['settlement_viewreport_click', '点击查看报告'],
  ai_orderdetails_viewreport_click: ['orderdetails_viewreport_click', '点击查看报告'],
  ai_aireport_close_click: ['aireport_close_click', '点击关闭'],
  ai_aireport_page_load: ['aireport_page_load', 'AI质检报告加载'],
  ai_aireport: ['aireport'],
} satisfies Record<string, [id: string, description?: string]>

const aiTracker: typeof tdTracker = {
  ...tdTracker,
  onEvent(...event) {
    console.log('埋点', ...event)
    tdTracker.onEvent(...event)
  },
}

export function trackAi(key: keyof typeof aiTrackingEvents) {
  const [id, description] = aiTrackingEvents[key]
  aiTracker.onEvent(id, description)
}

/** The reports' sheet counts as a page for as long as it is open; answers with what ends that. */
export function trackReportPage() {
  const [page] = aiTrackingEvents.ai_aireport
  trackAi('ai_aireport_page_load')
  aiTracker.onPageBegin(page)
  return () => aiTracker.onPageEnd(page)
}
