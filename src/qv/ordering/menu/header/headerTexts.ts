import { MENU_TYPE_STATE, type MenuStateType } from '@/qv/ordering/core/constants'
import type { StoreState } from '@/qv/ordering/state/store/slice'
import { LIGHT_TAKE_TYPE } from '@/qv/ordering/wire/codes'
import type { InitialContent } from '@/qv/ordering/wire/content'
import { STORE_TYPE } from '@/qv/stores/core/constants'

interface Situation extends Pick<StoreState, 'currentStore' | 'hasTowTypeStore'> {
  state: MenuStateType
  isDelivery: boolean
  storeShowInfos: { mainTitle?: string; headerSubTip?: string }
  cmsData: Pick<InitialContent, 'hideStoreLabelType' | 'storeTypeLabelConfig'>
  lightTakeType?: string
}

interface HeaderTexts {
  address: string
  subtitle: string
  storeTypeLabel?: string
  showLightningTakeTag?: boolean
  /** How the store chooser opens. */
  popupMode: 'search' | 'map' | 'list'
}

/** Where an address has stores of two types, the ordinary one needs a name as well. */
function storeTypeLabelOf({ currentStore, hasTowTypeStore, cmsData }: Situation) {
  const type = String(currentStore.storeType ?? '')
  const isAmong = (types = '') => type !== '' && types.split(',').includes(type)
  const label = cmsData.storeTypeLabelConfig?.find((each) => each.isNewStore && isAmong(each.storeType))
  if (!hasTowTypeStore) return label?.storeLabel
  if (type === STORE_TYPE.ZAP_STORE) return 'ZAP店'
  return label?.storeLabel || (isAmong(cmsData.hideStoreLabelType) ? undefined : 'Torvanel店')
}

export function formatAddressInfo(situation: Situation): HeaderTexts {
  const { state, isDelivery, storeShowInfos, lightTakeType } = situation
  const saleMode = isDelivery ? '外送' : ''
  const address = storeShowInfos.mainTitle ?? ''
  const subtitle = storeShowInfos.headerSubTip || saleMode
  switch (state) {
    case MENU_TYPE_STATE.LOCATION_FAILED:
      return { address: '未获取到定位', subtitle: saleMode, popupMode: 'search' }
    case MENU_TYPE_STATE.POSITIONING:
      return { address: '定位中', subtitle: saleMode, popupMode: 'search' }
    case MENU_TYPE_STATE.NO_STORE:
      return { address: isDelivery ? address : '请选择餐厅', subtitle, popupMode: 'map' }
    case MENU_TYPE_STATE.STORE_CLOSING:
      return { address, subtitle, storeTypeLabel: storeTypeLabelOf(situation), popupMode: 'map' }
    case MENU_TYPE_STATE.STORE_STOP:
      return { address, subtitle, popupMode: 'list' }
    case MENU_TYPE_STATE.MORE_STORE_TYPE:
      return { address, subtitle: saleMode, popupMode: 'list' }
    default:
      return {
        address,
        subtitle,
        storeTypeLabel: storeTypeLabelOf(situation),
        showLightningTakeTag: state === MENU_TYPE_STATE.NORMAL && lightTakeType === LIGHT_TAKE_TYPE.LT_REWARD,
        popupMode: 'list',
      }
  }
}
