import { store } from '@/common/base-core/store/store'
import { Api } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/api'
import {
  menuData,
  productOf,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/menuData'
import { reBuildFood } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/reBuildFood'
import {
  getOperateType,
  getSellFlag,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/sale'
import { tableRequest } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/request/tableRequest'
import { tableGlobal } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import {
  orderId,
  tableOrder,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { showToast } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { recordOf } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/json'
import type { ParamsOf } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/calls'
import type {
  LinkedMenu,
  PriceOfMeal,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/menuCalls'
import type { TableMenuItem } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/menuItem'
import type { OrderExtend } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/order'
import { menuActions, menuState } from './slice'

/** Dishes on trial are left out until the table has agreed to them. */
export const filterTestMenu = () =>
  menuData.chooseTestMenuAgree || recordOf<OrderExtend>(tableOrder()?.extend).isChooseTestDishes ? 0 : 1

/** Asks for some products, whole. Null without an answer. */
export function askForProducts(param: ParamsOf<'getMenuByLinkId'>, showLoading = true) {
  const { versionChannel } = tableGlobal()
  return tableRequest({
    url: Api.getMenuByLinkId,
    param: {
      orderId: orderId(),
      ...param,
      filterTestMenu: filterTestMenu(),
      ...(versionChannel && { versionChannelId: versionChannel }),
    },
    showLoading,
    confirm: false,
  }).catch((error) => {
    console.warn('getMenuByLinkId', error)
    return null
  })
}

/** Some products, whole; null when they did not come. */
export async function getMenuByLinkId(
  param: ParamsOf<'getMenuByLinkId'>,
  { noShow = false } = {},
): Promise<LinkedMenu | null> {
  const reply = await askForProducts(param, !noShow)
  return (reply?.code === 0 && reply.data) || null
}

interface CompleteProduct extends TableMenuItem {
  /** It is sold out, or not sold at this hour. */
  outOfStock?: boolean
  /** Of a promotion meal that an offer brings: what it costs now. No card makes that cheaper. */
  _midcSuperMealdealCalculateV2Response?: Omit<PriceOfMeal, 'unitNetPrimePrice'> & { unitNetPrimePrice: null }
}

const complete = (product: TableMenuItem, rebuilt: TableMenuItem): CompleteProduct => ({
  ...product,
  ...rebuilt,
  // The same dish can stand in several classes.
  classId: product.classId ?? rebuilt.classId,
  dealNewDetail: true,
  outOfStock:
    getOperateType(rebuilt) !== 0 ||
    !getSellFlag(rebuilt) ||
    [...menuState().outOfStock, ...menuState().selloutList].includes(rebuilt.linkId),
})

/** The product with everything that the menu knows of it; null when the menu does not know it. */
export const dealNewDetail = (product: TableMenuItem): CompleteProduct | null =>
  productOf(product.linkId) ? complete(product, reBuildFood(product)) : null

/** The same for any product: what the menu does not list, such as a coupon's dish, is asked for. */
export async function getFoodDetailByLinkId(
  product: TableMenuItem & { items?: object[] },
): Promise<CompleteProduct | null> {
  const known = dealNewDetail(product)
  if (known) return known
  const { linkId, couponCode, promotionCode, items } = product
  const linked = await getMenuByLinkId({ linkIds: [linkId], items, couponCode, promotionCode })
  if (!linked) return null
  const prices = (couponCode || promotionCode) && linked.midcSuperMealdealCalculateV2Response
  if (productOf(linkId, linked))
    return {
      ...complete(product, reBuildFood(product, linked)),
      ...(prices && { _midcSuperMealdealCalculateV2Response: { ...prices, unitNetPrimePrice: null } }),
    }
  showToast('获取菜品详细信息失败，数据结构错误')
  return null
}

/** Remembers what turned out to be sold out, so that its card says so too. */
export const setOutOfStock = ({ linkId }: Pick<TableMenuItem, 'linkId'>) =>
  void store.dispatch(menuActions.updateOutOfStock([linkId]))
