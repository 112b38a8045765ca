import { env } from '@/common/base-core/env'
import { autoSaveReportData, getReportData } from '@/common/base-core/routeReport'

type Params = Record<string, any>

/** The business line of the page on top, by the parameters that it was opened with. */
export function labelOf(params: Params): string {
  if (params.label) return params.label
  if (params.portalType) {
    return ['breakfast_cart', 'qvpre_takeout'].includes(params.portalType) ? 'takeout' : 'delivery'
  }
  if (params.sceneType === 'socalGroup' || params.storeCode || params.storecode) return 'takeout'
  // A page that the customer comes back to keeps its line; the running one is that of the page just left.
  return getReportData()?.label || env.configs.labelName || 'delivery'
}

/** Keeps the business line of the current page, and passes it on to the pages opened from it. */
export function keepRouteLabel(report: (event: string, params: Params) => void) {
  autoSaveReportData({
    reportKey: ['label'],
    checkPageInRange: () => true,
    customRouteParams(params) {
      const labelled = { ...params, label: labelOf(params) }
      report('qvRouterParams', labelled)
      return labelled
    },
  })
}
