import { joinedSlices, type Slices } from '@/common/base-core/store/store'

/** An order's record lies in the reply itself, or under its `order`. */
interface OrderRecord {
  orderId?: string
  storeCode?: string
  stype?: string | number
  usercode?: string
  portalSource?: string
}

interface Skins {
  appearanceConfigDC?: { appearance_config_dc?: Record<string, any>[] }
  dinnerSkinPro?: { dinnerSkin?: Record<string, any>[] }
}

type OrderDetail = Slices['order_detail']

/**
 * All that the kit reads of the features' state: it imports no feature, and a field that a slice renames does not
 * compile here. Each slice is there once its feature has been loaded.
 */
interface SlicesRead {
  cart_data?: Pick<Slices['cart_data'], 'cartInfo'>
  initial_data?: Pick<
    Slices['initial_data'],
    'userInfo' | 'kxlogger_portalsource' | 'brandColorConfig' | 'menuOrderConfig' | 'appearanceConfigDC'
  > & { cmsData: Pick<Slices['initial_data']['cmsData'], 'appVipX'> }
  store_data?: { currentStore: Slices['store_data']['currentStore'] & { usercode?: string } }
  order_detail?: Pick<OrderDetail, 'brandColorConfig'> & {
    data?: NonNullable<OrderDetail['data']> & OrderRecord
    cmsData: Omit<OrderDetail['cmsData'], keyof Skins> & Skins
  }
  table_initial_data?: Pick<Slices['table_initial_data'], 'userInfo'>
  table_store_data?: Pick<Slices['table_store_data'], 'currentStore'>
  table_global?: Pick<Slices['table_global'], 'brandColorConfig'>
  orders?: Pick<Slices['orders'], 'order'>
  global?: { allQvCommonData?: { appz?: unknown } }
}

export const readSlices = (): SlicesRead => joinedSlices()
