/*
 * Joins the menu, the store's state and the page's own choices into the sections that the list
 * draws, and hands out the functions that change them. Tags and folds live in the store, while
 * filters, unfolded sold-out dishes and the bought fold are local state. Any change of these runs
 * `dealWithMenuForRn` again through the memo. `menuData.modeSpec` lies outside React and is kept
 * in step with the filters by hand: written when a class is filtered, and cleared by `showAll` and
 * when the page goes.
 */
import { classOf, menuData } from '@table/menu/menuData'
import { menuActions, menuState } from '@table/state/menu/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { useEffect, useMemo, useState } from 'react'
import { flushSync } from 'react-dom'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ALL_TAGS, dealWithMenuForRn } from './sections'

const noChoices = {
  filters: {} as Record<string, string>,
  unfoldedSoldOut: [] as string[],
  showsAllBought: false,
}

/** What the sheet for sizes needs to know, so that it opens with the option that the class is filtered by. */
function keepModeSpec(classId: string, filterSelectCode: string) {
  const section = classOf(classId)
  // The record is null after `showAll` or an earlier visit, so the first filter makes it anew.
  menuData.modeSpec ??= {}
  menuData.modeSpec[classId] = {
    filterSelectCode,
    classExtAttributeValues: {
      ...section?.classExtAttributeValues,
      filterCondition: section?.filterCondition?.id,
      filterConditionValue: filterSelectCode,
    },
  }
}

function reportUnfolded(classId: string) {
  const params = { iconName: classOf(classId)?.className, type: 2 }
  Tdsdk.onEvent('menu_listpage_load', '', params)
  newOnEvent('menu_listpage', params, 'onPageEvent', { id: `menu_listpage_${Date.now()}` })
}

/** The menu as the diner has folded and filtered it, and the ways to change that. */
export function useListedSections() {
  // A new menu is told by the store, which does not hold it.
  const classes = useAppSelector(() => menuData.simpleClasses)
  const regularOrder = useAppSelector(({ menu }) => menu.regularOrderInfo)
  const tagsNumber = useAppSelector(({ menu }) => menu.tagsNumber)
  const openRnMore = useAppSelector(({ menu }) => menu.openRnMore)
  const outOfStock = useAppSelector(({ menu }) => menu.outOfStock)
  const selloutList = useAppSelector(({ menu }) => menu.selloutList)
  const [choices, setChoices] = useState(noChoices)
  // Two separate lists tell what ran out after loading. They are joined inside the memo, because a
  // new array made on each render would defeat it.
  const sections = useMemo(
    () =>
      dealWithMenuForRn(classes, regularOrder, {
        ...choices,
        tagsNumber,
        openRnMore,
        soldOut: [...outOfStock, ...selloutList],
      }),
    [classes, regularOrder, choices, tagsNumber, openRnMore, outOfStock, selloutList],
  )

  // Made once, so the functions keep their identity across renders. They therefore must not read
  // `choices` or `openRnMore` from the closure, which would stay at the first render's values;
  // they use `menuState()` and updater functions instead.
  const [changes] = useState(() => {
    function foldMore(classId: string, isClosed: boolean) {
      if (!isClosed) reportUnfolded(classId)
      // The action gets the whole record, so the folds of the other classes are copied along.
      store.dispatch(menuActions.updateRnOpenMore({ ...menuState().openRnMore, [classId]: [isClosed] }))
    }
    // The id is taken out before it may be added, so showing a class twice does not list it twice.
    const showSoldOut = (classId: string, isShown: boolean) =>
      setChoices(({ unfoldedSoldOut, ...others }) => ({
        ...others,
        unfoldedSoldOut: [...unfoldedSoldOut.filter((id) => id !== classId), ...(isShown ? [classId] : [])],
      }))
    return {
      foldMore,
      showSoldOut,
      showAllBought: (showsAllBought: boolean) => setChoices((now) => ({ ...now, showsAllBought })),
      // `flushSync` has React commit the update before the call returns, so the caller can go on
      // with the new sections.
      chooseTag: (tag: string) => flushSync(() => void store.dispatch(menuActions.updateTagsnumber([tag]))),
      filterClass(classId: string, code: string) {
        // Written before the state changes, so that whatever the synchronous render reads from
        // `modeSpec` is already the new code.
        keepModeSpec(classId, code)
        flushSync(() => setChoices((now) => ({ ...now, filters: { ...now.filters, [classId]: code } })))
      },
      unfold(classId: string, withSoldOut: boolean) {
        // Both changes fall into one commit. Without `withSoldOut` the sold-out dishes stay as
        // they were; they are not folded away.
        flushSync(() => {
          if (menuState().openRnMore[classId]?.[0]) foldMore(classId, false)
          if (withSoldOut) showSoldOut(classId, true)
        })
      },
      showAll() {
        menuData.modeSpec = null
        // Tags and filters are dropped together, while folds, shown sold-out dishes and the bought
        // fold are kept.
        flushSync(() => {
          store.dispatch(menuActions.updateTagsnumber([ALL_TAGS]))
          setChoices((now) => ({ ...now, filters: {} }))
        })
      },
    }
  })
  // Only a cleanup: `menuData` belongs to the module and outlives the page, so a filter left there
  // would carry over to the next visit.
  useEffect(
    () => () => {
      menuData.modeSpec = null
    },
    [],
  )
  return { sections, ...changes }
}
