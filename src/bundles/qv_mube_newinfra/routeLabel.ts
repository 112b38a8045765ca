import { env } from '@/common/base-core/env'
import { autoSaveReportData } from '@/common/base-core/routeReport'

type Params = Record<string, any>

/** The business line that a page's parameters speak of. */
export function labelOf(params: Params): string {
  if (params.label) return params.label
  if (params.portalType) {
    return ['breakfast_cart', 'qvpre_takeout'].includes(params.portalType) ? 'takeout' : 'delivery'
  }
  if (params.sceneType === 'socalGroup' || params.storeCode || params.storecode) return 'takeout'
  return env.configs.labelName || 'delivery'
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
