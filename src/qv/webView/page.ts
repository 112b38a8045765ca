import { webPageConfig } from '@/common/base-components/webPageConfig'
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const webViewPage: BundlePage = {
  name: '@/qv/webView/index',
  oldNames: ['webView'],
  config: webPageConfig('评论'),
  load: () => import('./index'),
}
