import { menuData, type ProductSource } from '@table/menu/menuData'
import { cleanShoppingCar } from '@table/state/orders/cart'
import { tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { hideConfirm, showConfirm, showToast, tell } from '@table/utils/dialogs'
import type { TableMenuItem } from '@table/wire/menuItem'

const track = (name: string, kind: 'onPageEvent' | 'onClickEvent' = 'onClickEvent') =>
  newOnEvent(name, {}, kind, { id: `${name}_${Date.now()}` })

const CANNOT_CLEAR = 4199
const MATE_IS_CHOOSING = 230002

async function clear(param: { type?: string }) {
  const reply = await cleanShoppingCar(param)
  if (reply?.code === CANNOT_CLEAR) showToast(reply.errorMsg ?? reply.message ?? '')
  if (reply?.code === MATE_IS_CHOOSING)
    tell('同桌正在点餐中，无法清空购物车', {
      frontCode: reply.code,
      ptTraceId: reply.traceId ?? '',
      text: '确认',
    })
}

/** Clears the cart once the diner has confirmed it. */
export function doCleanShoppingCar(param: { type?: string } = {}) {
  if (!tableOrder()?.items.length) return showToast('购物车暂无商品')
  track('emptycart_page', 'onPageEvent')
  showConfirm({
    title: '确认清空购物车吗？',
    opts: [
      {
        text: '确认',
        color: true,
        onClick() {
          track('emptycart_confirm')
          hideConfirm()
          setTimeout(() => void clear(param), 0)
        },
      },
      {
        text: '取消',
        back: true,
        onClick() {
          track('emptycart_wait')
          hideConfirm()
        },
      },
    ],
  })
}

/** How much of an ingredient a dish of a set meal has by itself. */
export function getDiyDefaultSelect(
  product: TableMenuItem,
  roundId: string,
  linkId: string,
  ingredientId: string,
  { menus }: Pick<ProductSource, 'menus'> = menuData,
) {
  const hasId = (round: { roundId?: string | number }) => String(round.roundId) === String(roundId)
  const { tdSuperComboContentInfos, tdComboContentInfos = [] } = product
  const round =
    tdSuperComboContentInfos?.superComboContentDetails?.find(hasId) ?? tdComboContentInfos.find(hasId)
  const dishes: TableMenuItem[] = [...(round?.tdComboContentInfo ?? []), ...(round?.tdFavorableInfo ?? [])]
  const isChosen = (dish: TableMenuItem) => dish.linkId === linkId
  const chosen = dishes.find(isChosen) ?? dishes.flatMap(({ keys = [] }) => keys).find(isChosen)
  const ingredient = chosen?.tdProductQvDiyInfos?.diyInfoItems.find((each) => each.linkId === ingredientId)
  return {
    defaultCount: ingredient?.defaultCount ?? 0,
    nameCN: (ingredient && menus[ingredientId]?.tdKeyExtAttributeValues?.showName) ?? '',
    diyType: ingredient?.diyType ?? '',
  }
}
