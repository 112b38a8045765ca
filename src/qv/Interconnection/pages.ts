import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const noticePages: BundlePage[] = import.meta.env.FOR_CUSTOMERS
  ? []
  : [
      {
        name: '@/qv/Interconnection/sample/index',
        config: { navigationStyle: 'custom', disableScroll: true },
        load: () => import('./sample/index'),
      },
    ]
