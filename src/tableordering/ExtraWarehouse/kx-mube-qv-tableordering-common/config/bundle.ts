import { env } from '@/common/base-core/env'
import { register } from '@/common/base-core/moduleRegistry'

const own = 'QV_Mube_Tableorder'

/** How the services call this bundle, by environment. */
export const bundleIds: Record<string, string | undefined> = {
  prod: own,
  qa: `${own}_QA`,
  uat: `${own}_DEV`,
  dev: `${own}_DEV`,
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigRn', {
  default: {
    get bundleId() {
      return bundleIds[env.configs.envName] ?? own
    },
    entry: { 1: 'rn', 2: 'h5', 9: 'oh5' },
    h5Path: { h5: 'qvdi_mos', oh5: 'qvdi_mos' },
  },
})
