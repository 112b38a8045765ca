import { foodHotLevel } from '@table/menu/hotLevel'
import { productOf } from '@table/menu/menuData'
import { menuAddButtonClick, menuMinusButtonClick } from '@table/state/menu/addFood'
import { tableOrder } from '@table/state/orders/slice'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { TableOrderItem } from '@table/wire/order'
import type { HotLevelAction, HotLevelHandle } from './HotLevelLayer'

const HOTTEST = 3

/** So hot that it is made to order. */
const isToOrder = ({ groupId, linkId, isPlacedItem }: TableOrderItem) =>
  !isPlacedItem && Number(productOf(groupId ?? linkId)?.tdKeyExtAttributeValues?.Choose_Spiciness) >= HOTTEST

function isLevelMissing(): boolean {
  const { isNeedAddHotLevel, isHotLevelConfirm, hotLevelAdded } = foodHotLevel()
  return (
    isNeedAddHotLevel && !isHotLevelConfirm && !hotLevelAdded && (tableOrder()?.items ?? []).some(isToOrder)
  )
}

export const onToggleHotLevel = (kind: HotLevelAction, item: TableMenuItem) =>
  kind === 'add' ? menuAddButtonClick(item) : menuMinusButtonClick(item, { random: true })

/** Whether the order can be placed: with the hottest dishes it names a level, which the diner is asked for here. */
export async function chooseHotLevel(layer: HotLevelHandle | null): Promise<boolean> {
  if (!isLevelMissing() || !layer) return true
  const dataList = foodHotLevel().hotLevelFoodList.flatMap((linkId) => productOf(linkId) ?? [])
  if (dataList.length === 0) return true
  let isChosen = false
  await new Promise<void>((resolve) =>
    layer.openAction({
      dataList,
      async onToggleHotLevel(kind, item) {
        isChosen = Boolean(await onToggleHotLevel(kind, item))
        // A deskmate may have been quicker.
        if (isChosen || !isLevelMissing()) layer.closeAction()
      },
      onClose: resolve,
    }),
  )
  return isChosen
}
