/*
 * Holds the state of the open sheet and answers its taps. Each tap goes through `change`, which
 * works out the next state from the latest one, stores it and draws it, or closes the sheet when
 * there is none. `confirm` checks the hours and the unfinished groups before it hands the line to
 * `take`, and holds off other changes until the answer is there.
 */
import { priceLabelsOf } from '@table/menu/priceLabels'
import { getMaxQty, getQuantityBySelectedFoodList, isXAdd } from '@table/menu/quantities'
import type { SpecOption } from '@table/wire/menuItem'
import { type RefObject, useRef, useState } from 'react'
import { layoutService } from '@/common/base-core/layoutService'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { PopLayout } from '@/qv/common-components/common/detail-float-layout/PopLayout'
import { compareCanCollect, writeFavourite } from '@/qv/product-detail/customise/favourite'
import { STARTS_AFRESH } from '@/qv/product-detail/customise/selection'
import {
  type ChoiceGroup,
  type ChoiceItem,
  chosenUnits,
  isDiy,
  titleOf,
  unfinishedGroup,
  usualSelection,
} from './choices'
import { type ChosenFood, chosenFood } from './chosenFood'
import { footerPrice } from './footerPrice'
import {
  afterChoice,
  afterSpecClick,
  atThisHour,
  rememberedAs,
  type SingleState,
  storageKey,
} from './singleState'
import { isOnSale, type SpecFood } from './specFood'
import * as track from './tracking'

export const NOT_ON_SALE = '菜品不在售卖时段或已售罄'

/** The fewest copies that can be ordered now. */
export function leastOf(food: SpecFood): number {
  // A product with a minimum starts at that number of copies, any other at one.
  const { flag, addNum } = isXAdd(food, { sameLinkId: true })
  return flag ? addNum : 1
}

/** Takes the choice; the sheet stays when it answers false. */
export type TakeChoice = (line: ChosenFood) => unknown

export interface SinglePageControl {
  layer: RefObject<PopLayout | null>
  state: SingleState
  price: ReturnType<typeof footerPrice>
  least: number
  /**
   * What `getQuantityBySelectedFoodList` counts for this variant is already taken off, so this can
   * be lower than `least`.
   */
  most: number
  /** The choice was taken: the sheet goes. */
  isDone: boolean
  /** The group that still needs something, once the diner was told; `times` rises with each telling. */
  missing?: { key: string; times: number }
  tapSpec(level: number, option: SpecOption): void
  /**
   * Without `change` the item itself was tapped; 1 and -1 add or take away one unit.
   */
  tapItem(group: ChoiceGroup, item: ChoiceItem, change?: 1 | -1): void
  changeQuantity(kind: 'add' | 'sub'): void
  toggleFavourite(): void
  confirm(): void
}

/** What happens in the open sheet. */
export function useSinglePage(start: SingleState, take: TakeChoice): SinglePageControl {
  const [state, setState] = useState(start)
  const [isDone, setDone] = useState(false)
  const [missing, setMissing] = useState<SinglePageControl['missing']>()
  const layer = useRef<PopLayout>(null)
  // Taps that come before the next drawing build on each other. While the cart is asked, nothing changes.
  const current = useRef(start)
  const isAsking = useRef(false)

  // `next` must build on the state it is given, not on the drawn one, or the first of two quick
  // taps would be lost.
  function change(next: (before: SingleState) => SingleState | undefined) {
    if (isAsking.current) return
    const after = next(current.current)
    // No next state means that no variant can be had for the tap, so the sheet closes with a
    // message.
    if (!after) {
      layoutService.toast(NOT_ON_SALE)
      return void layer.current?.close()
    }
    current.current = after
    setState(after)
  }

  const { group, food, groups, selection, quantity } = state
  const labels = priceLabelsOf(food, group.editedLine)
  const chosen = chosenUnits(selection, groups)
  const least = leastOf(food)
  const most = getMaxQty({ ...food, classId: group.classId }) - getQuantityBySelectedFoodList(food)

  const confirm = useOneAtATime(async () => {
    // Read from the ref, so that taps not yet drawn are part of the order.
    const { current: asked } = current
    if (!isOnSale(asked.food)) return layoutService.toast(NOT_ON_SALE)
    const unfinished = unfinishedGroup(asked.selection, asked.groups)
    if (unfinished) {
      // The count rises even when the same group is missing again, so a second press is still a
      // change that can be shown.
      setMissing((before) => ({ key: unfinished.key, times: (before?.times ?? 0) + 1 }))
      return layoutService.toast(`请${titleOf(unfinished.name)}`)
    }
    isAsking.current = true
    try {
      // Only a plain `false` keeps the sheet open; an answer of `undefined` counts as taken.
      if ((await take(chosenFood(asked))) !== false) return setDone(true)
    } finally {
      isAsking.current = false
    }
    // Must come after `isAsking` is cleared, or `change` would ignore it. A refusal may mean that
    // the hours have ended, so the sale flags are asked again.
    change(atThisHour)
  })

  return {
    layer,
    state,
    price: footerPrice({ group, food, chosen, quantity, labels }),
    least,
    most,
    isDone,
    missing,
    confirm,
    tapSpec: (level, option) =>
      change((before) => {
        const after = afterSpecClick(before, { level, option, leastOf })
        const usual = usualSelection(before.food, before.groups)
        // Another variant drops what was chosen, which is worth a message only if that differed
        // from the usual things. A tap on the open variant gives back the same state and stays
        // silent.
        if (after && after !== before && !compareCanCollect(before.selection, usual))
          layoutService.toast(STARTS_AFRESH)
        return after
      }),
    tapItem(group, item, step) {
      if (!step && group.kind === 'condiment') track.condiment(current.current, item)
      change((before) => {
        const after = afterChoice(before, { group, item, change: step })
        // A new choice sets the copies back to the least: 3 copies become 1 when `least` is 1.
        // They stay when the selection is still the same object, when a line of the cart is
        // edited, and for DIY groups.
        const keepsCopies = after.selection === before.selection || before.group.editedLine || isDiy(group)
        return keepsCopies ? after : { ...after, quantity: least }
      })
    },
    changeQuantity(kind) {
      track.quantity(current.current, kind)
      change((before) => {
        // With `least` 2 and `most` 5, plus stops at 5 and minus at 2. If `most` falls to 0, the
        // upper bound is still 2, so plus never goes below the least.
        const wanted = before.quantity + (kind === 'add' ? 1 : -1)
        return {
          ...before,
          quantity: kind === 'add' ? Math.min(wanted, Math.max(most, least)) : Math.max(wanted, least),
        }
      })
    },
    toggleFavourite: () =>
      change((before) => {
        // If the shown way is the remembered one it is forgotten; otherwise it replaces whatever
        // was kept. The key comes from the product, so its variants share one favourite.
        const favourite = rememberedAs(before) === 'this' ? undefined : before.selection
        // When the phone did not store it, the state stays as it was and the sheet does not claim
        // a favourite.
        if (!writeFavourite(storageKey(before.group), favourite)) return before
        if (favourite) layer.current?.showToast()
        return { ...before, favourite }
      }),
  }
}
