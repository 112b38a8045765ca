import { env } from '@/common/base-core/env'
import { register } from '@/common/base-core/moduleRegistry'

const bundleIds: Record<string, string | undefined> = {
  qa: 'QV_Mube_Tableorder_QA',
  uat: 'QV_Mube_Tableorder_DEV',
  dev: 'QV_Mube_Tableorder_DEV',
}

/** How the services call this bundle, by environment. */
export const appId = () => bundleIds[env.configs.envName] ?? 'QV_Mube_Tableorder'

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigRn', {
  default: {
    get bundleId() {
      return appId()
    },
    entry: { 1: 'rn', 2: 'h5', 9: 'oh5' },
    h5Path: { h5: 'qvdi_mos', oh5: 'qvdi_mos' },
  },
})
