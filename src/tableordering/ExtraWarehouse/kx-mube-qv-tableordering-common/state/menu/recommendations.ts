import { Api } from '@table/config/api'
import { menuData, productOf } from '@table/menu/menuData'
import type { AiMenuConfig } from '@table/menu/menuSettings'
import { reBuildFood } from '@table/menu/reBuildFood'
import { isOrderable } from '@table/menu/sale'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { orderId, tableOrder } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { TableStorage } from '@table/utils/storage'
import type { ParamsOf } from '@table/wire/calls'
import type { TableMenuItem } from '@table/wire/menuItem'
import { store } from '@/common/base-core/store/store'
import { dayOf } from '@/common/base-core/utilities/clock'
import { oneAtATime } from '@/platform/oneAtATime'
import { menuActions, menuState } from './slice'

/** Dishes that the service thinks this table would like. The menu does without them. */

const quiet = { showLoading: false, confirm: false }

interface RecommendedFood extends TableMenuItem {
  /** With which the taps on it are reported. */
  uniqueId: string
  /** Its place among those that are shown. */
  fidx: number
  bringOneLinkId?: string
}

/** The first dishes of the list that can be had now, whole. */
export const takeOneFn = <Entry extends { linkId: string; bringOneLinkId?: string }>(
  entries: Entry[],
  limit: number,
  uniqueId: string,
): RecommendedFood[] =>
  entries
    .filter(({ linkId }) => isOrderable(productOf(linkId)))
    .slice(0, limit)
    .map((entry, fidx) => ({ ...reBuildFood(entry), ...entry, uniqueId, fidx }))

export const getAiShowCaseFn = (param: ParamsOf<'getAiShowCase'>) =>
  tableRequest({
    url: Api.getAiShowCase,
    param: {
      orderId: orderId(),
      tableCode: scannedStoreCode(),
      getMenuTime: menuData.requestTime,
      ...param,
    },
    ...quiet,
  }).catch((error) => void console.warn('getAiShowCase', error))

/** The dish that is recommended at the menu's bottom, once a visit. */
export const getAiShowButton = oneAtATime(async (): Promise<TableMenuItem | undefined> => {
  const { storeCode: storecode = scannedStoreCode() } = tableOrder()?.store ?? {}
  if (!diner().token || menuData.onceShow) return
  const reply = await tableRequest({
    url: Api.getAiShowButton,
    param: { orderId: orderId(), storecode },
    ...quiet,
  }).catch((error) => void console.warn('getAiShowButton', error))
  const { linkList = [], uniqueId = '' } = reply?.data ?? {}
  const linkId = linkList.find((id) => isOrderable(productOf(id)))
  if (reply?.code !== 0 || !linkId) return
  const food = { ...reBuildFood({ linkId }), uniqueId }
  menuData.onceShow = true
  store.dispatch(menuActions.updateAiMenuFood(food))
  return food
})

const SHOWN_KEY = 'aiMenuShown'

/** Shows it, unless the phone has seen enough of them today. */
export async function offerAiMenuFood({ channelSideDailyShowCnt: most }: AiMenuConfig) {
  const today = dayOf(Date.now())
  const shown = await TableStorage.getStorage<{ day: string; times: number }>(SHOWN_KEY)
  const times = shown?.day === today ? shown.times : 0
  if (times >= most || !(await getAiShowButton())) return
  void TableStorage.setStorage(SHOWN_KEY, { day: today, times: times + 1 })
  store.dispatch(menuActions.updateMenu({ aiMenuShow: true }))
}

const NEIGHBOURS = 3

/** The menu's products in its order, without those that are folded away. */
function unfoldedLinkIds(): string[] {
  const { openRnMore } = menuState()
  const rows = menuData.simpleClasses.flatMap(({ classId, keys, children, classExtAttributeValues }) => {
    if (!openRnMore[classId]?.[0]) return keys
    // The first of them holds the dishes of all others.
    const leading = children.slice(1).slice(0, classExtAttributeValues?.moreTypesOfNum)
    return keys.filter(({ childrenClassId }) => leading.some((child) => child.classId === childrenClassId))
  })
  return [...new Set(rows.map(({ linkId }) => linkId))]
}

/** None of the three products before and after it has a list of its own yet. */
function isAlone(linkId: string): boolean {
  const listed = unfoldedLinkIds()
  const place = listed.indexOf(linkId)
  if (place < 0) return true
  const near = [
    ...listed.slice(Math.max(0, place - NEIGHBOURS), place),
    ...listed.slice(place + 1, place + 1 + NEIGHBOURS),
  ]
  return !near.some((id) => menuState().menuFoodList[id])
}

/** Once a dish is in the cart, what goes well with it is listed below its card; a visit has only a few such lists. */
async function addTakeOne({ linkId }: TableMenuItem): Promise<void> {
  if (menuData.hasClickNum >= menuData.takeOneNum || !isAlone(linkId)) return
  const reply = await getAiShowCaseFn({ scene: 'bringOne', eventLinkId: linkId })
  const groups = reply?.data ?? []
  const { limit = 0, uniqueId = '' } = groups.at(-1) ?? {}
  const foods = takeOneFn(
    groups.flatMap(({ list }) => list).filter((item) => menuData.allLinkIdList.has(item.linkId)),
    Number(limit),
    uniqueId,
  )
  if (foods.length === 0) return
  menuData.hasClickNum++
  store.dispatch(menuActions.updateMenuFoodList({ ...menuState().menuFoodList, [linkId]: foods }))
}

let looked: TableMenuItem | undefined

/**
 * The dish whose picture the diner has opened; what goes well with it is asked for once it is in the cart. Dishes on
 * trial have no such list.
 */
export function setTakeOneFn(product: TableMenuItem) {
  if (product.tdKeyExtAttributeValues?.Test_Dish !== '1') looked = product
}

export function addTakeOneFn(added: { linkId: string; groupId?: string }) {
  if (!looked || ![added.linkId, added.groupId].includes(looked.linkId)) return
  void addTakeOne(looked)
  looked = undefined
}
