import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const downloadGiftPage: BundlePage = {
  name: '@/qv/downloadGift/index',
  config: { navigationStyle: 'custom', disableScroll: true },
  load: () => import('./index'),
}
