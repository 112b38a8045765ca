import { store } from '@/common/base-core/store/store'
import { hostAddress } from '@/common/network/deployment'
import { customersCity } from '@/common/network/versioned-json/fetchCityFile'
import { fetchJsonWithVersion } from '@/common/network/versioned-json/fetchJsonWithVersion'
import {
  normalizeWeaponType,
  parseAiMenuCmsConfig,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/menuSettings'
import { globalActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { menuActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'
import { orderActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import type { TableMenuContent } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/content'
import { miscActions } from './slice'

const contentFor = (scope: string | number) =>
  fetchJsonWithVersion<TableMenuContent | undefined>({
    urlPre: `${hostAddress('res')}CRM/qvad/appearance/`,
    key: 'tableMenuConfig',
    enableEnvType: false,
    showError: false,
    scope,
  })

/** What the editors set for the menu in this city, or in all others. */
export async function loadMenuContent() {
  const content = (await contentFor(await customersCity())) ?? (await contentFor(0))
  if (!content) return
  const { config } = parseAiMenuCmsConfig({ data: content })
  store.dispatch(orderActions.updateWeaponType(normalizeWeaponType(content.weaponType)))
  store.dispatch(globalActions.updateAllQvCommonData(content.allQvCommonData))
  store.dispatch(menuActions.updateMenu({ aiMenuConfig: config }))
  store.dispatch(miscActions.updateMisc({ menuContent: content }))
}
