import { normalizeWeaponType, parseAiMenuCmsConfig } from '@table/menu/menuSettings'
import { globalActions } from '@table/state/global/slice'
import { type DinnerSkin, menuActions } from '@table/state/menu/slice'
import { orderActions, tableOrder } from '@table/state/orders/slice'
import type { TableMenuContent } from '@table/wire/content'
import { store } from '@/common/base-core/store/store'
import { hostAddress } from '@/common/network/deployment'
import { customersCity } from '@/common/network/versioned-json/fetchCityFile'
import { fetchJsonWithVersion } from '@/common/network/versioned-json/fetchJsonWithVersion'
import { skinsForStore } from '@/qv/common-components/common/appearanceConfig'
import { miscActions } from './slice'

async function contentFor<Content>(key: string): Promise<Content | undefined> {
  const read = (scope: string | number) =>
    fetchJsonWithVersion<Content | undefined>({
      urlPre: `${hostAddress('res')}CRM/qvad/appearance/`,
      key,
      enableEnvType: false,
      showError: false,
      scope,
    })
  return (await read(await customersCity())) ?? read(0)
}

/** What the editors set for the menu in this city, or in all others. */
export async function loadMenuContent() {
  const content = await contentFor<TableMenuContent>('tableMenuConfig')
  if (!content) return
  const { config } = parseAiMenuCmsConfig({ data: content })
  store.dispatch(orderActions.updateWeaponType(normalizeWeaponType(content.weaponType)))
  store.dispatch(globalActions.updateAllQvCommonData(content.allQvCommonData))
  store.dispatch(menuActions.updateMenu({ aiMenuConfig: config }))
  store.dispatch(miscActions.updateMisc({ menuContent: content }))
}

/** The pictures that stores of this type show over their menu. */
export async function loadDinnerSkin() {
  const content = await contentFor<{ dinnerSkin?: DinnerSkin[] }>('dinnerSkinPro')
  const [skin = {}] = skinsForStore<DinnerSkin>(
    content?.dinnerSkin,
    'store_type',
    tableOrder()?.store?.storeTypeCode,
  )
  store.dispatch(menuActions.updateDinnerSkin(skin))
}
