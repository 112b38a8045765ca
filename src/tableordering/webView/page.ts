import { webPageConfig } from '@/common/base-components/webPageConfig'
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const webViewPage: BundlePage = {
  name: '@/tableordering/webView/index',
  oldNames: ['webView'],
  config: webPageConfig('详情页'),
  load: () => import('./index'),
}
