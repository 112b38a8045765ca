import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { COMPANY_HOME } from '@/qv/ordering/core/company'

export const enterprisePages: BundlePage[] = [
  {
    name: '@/qv/enterprise/entry/index',
    config: pageConfigs.enterpriseEntry,
    load: () => import('./entry/index'),
  },
  { name: COMPANY_HOME, config: pageConfigs.enterpriseHome, load: () => import('./home/index') },
]
