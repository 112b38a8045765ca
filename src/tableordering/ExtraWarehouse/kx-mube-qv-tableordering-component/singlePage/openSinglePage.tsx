import { lineOf } from '@table/menu/cartLine'
import { getProdDetail } from '@table/menu/prodDetail'
import { createArrivalReminderAdapter } from '@table/reminder/reminders'
import { addAsMember, addFood } from '@table/state/menu/addFood'
import { beanFn } from '@table/state/menu/beanFn'
import { offerGift } from '@table/state/menu/offerGift'
import type { OpenedFood } from '@table/state/menu/slice'
import { isChoiceOver, replaceCartDish } from '@table/state/orders/cart'
import { showToast } from '@table/utils/dialogs'
import type { ReactNode } from 'react'
import type { ChosenFood } from './chosenFood'
import { SinglePage } from './SinglePage'
import { initSpec, type SingleState } from './singleState'
import { leastOf, NOT_ON_SALE } from './useSinglePage'

/** Where the choice goes depends on who opened the sheet. It stays open when the answer is false. */
async function take(opened: OpenedFood, line: ChosenFood): Promise<boolean> {
  const { onConfirm, editedLine, fingerPoint } = opened
  if (onConfirm) return (await onConfirm(line)) !== false
  if (editedLine) {
    const { condimentItems = [], specialRequirement = '', quantity } = line
    const newDish = lineOf(line, { quantity, condimentItems, specialRequirement })
    return isChoiceOver(await replaceCartDish({ oldDish: editedLine, newDish }))
  }
  let [isAsked, isOver] = [false, false]
  const add = () =>
    addAsMember(line, async () => {
      isAsked = true
      const isInCart = await addFood(line)
      if (isInCart && isOver) beanFn(line, fingerPoint)
      return isInCart
    })
  const isAdded = await offerGift(line, add, fingerPoint)
  isOver = true
  if (isAdded) beanFn(line, fingerPoint)
  // A guest signs in first, or a gift is picked: the sheet would lie over that.
  return isAdded || !isAsked
}

const detailOf = ({ food }: SingleState) => getProdDetail(null, food) ?? undefined

/** The sheet for a product; nothing when it cannot be had at this hour, which the diner is told. */
export function openSinglePage(opened: OpenedFood, onClose: () => void): ReactNode {
  const start = initSpec(opened, leastOf)
  if (!start) {
    showToast(NOT_ON_SALE)
    return null
  }
  if (start.isFavouriteStale) showToast('您保存的定制中有选项暂不可选，请重新确认')
  return (
    <SinglePage
      start={start}
      take={(line) => take(opened, line)}
      detailOf={detailOf}
      reminders={createArrivalReminderAdapter()}
      onClose={onClose}
    />
  )
}
