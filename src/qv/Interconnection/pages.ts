import type { BundlePage } from '@/common/base-core/shell/appConfig'

/** Written so that the bundler can decide it, and leave the sample's code out. */
const isForCustomers =
  import.meta.env.VITE_ENV_NAME === 'prod' ||
  import.meta.env.VITE_ENV_NAME === 'release' ||
  import.meta.env.VITE_ENV_NAME === 'pre'

export const noticePages: BundlePage[] = isForCustomers
  ? []
  : [
      {
        name: '@/qv/Interconnection/sample/index',
        config: { navigationStyle: 'custom', disableScroll: true },
        load: () => import('./sample/index'),
      },
    ]
