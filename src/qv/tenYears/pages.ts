import type { BundlePage } from '@/common/base-core/shell/appConfig'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const

/** Written so that the bundler can decide it, and leave the editor's code out. */
const isForCustomers =
  import.meta.env.VITE_ENV_NAME === 'prod' ||
  import.meta.env.VITE_ENV_NAME === 'release' ||
  import.meta.env.VITE_ENV_NAME === 'pre'

export const tenYearsPages: BundlePage[] = [
  { name: '@/qv/tenYears/home', config: ownFrame, load: () => import('./home') },
  ...(isForCustomers
    ? []
    : [{ name: '@/qv/tenYears/testPage', config: ownFrame, load: () => import('./testPage') }]),
]
