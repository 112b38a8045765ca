import { Api } from '@table/config/api'
import { menuData, productOf } from '@table/menu/menuData'
import { reBuildFood } from '@table/menu/reBuildFood'
import { getOperateType, getSellFlag } from '@table/menu/sale'
import { tableRequest } from '@table/request/tableRequest'
import { tableGlobal } from '@table/state/global/slice'
import { orderId, tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import type { ParamsOf } from '@table/wire/calls'
import type { LinkedMenu, PriceOfMeal } from '@table/wire/menuCalls'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { OrderExtend } from '@table/wire/order'
import { store } from '@/common/base-core/store/store'
import { fieldsOf } from '@/common/network/unpacked'
import { menuActions, menuState } from './slice'

const agreements: unknown[] = [true, 'chooseAgree']

/** Dishes on trial are left out until the table has agreed to them. */
export const filterTestMenu = () =>
  menuData.chooseTestMenuAgree ||
  agreements.includes(fieldsOf<OrderExtend>(tableOrder()?.extend).isChooseTestDishes)
    ? 0
    : 1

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
  void store.dispatch(menuActions.updateOutOfStock([...menuState().outOfStock, linkId]))
