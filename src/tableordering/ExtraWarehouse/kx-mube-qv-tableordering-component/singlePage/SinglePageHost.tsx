import { menuActions, menuState, type OpenedFood } from '@table/state/menu/slice'
import { Fragment, type ReactNode, useEffect, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { fetchAtRest } from '@/platform/atRest'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'

const loadSheets = () => import('./openSinglePage')
fetchAtRest(loadSheets)

/** Several pages hold a host; the one that was on the screen has each product's sheet. */
const opened = new WeakSet<OpenedFood>()
let openings = 0

/** Shows the sheet of the product that the store names. A page keeps this mounted. */
export function SinglePageHost() {
  const food = useAppSelector(({ menu }) => menu.singleStandardFood)
  const isSeen = usePageVisible()
  const [sheet, setSheet] = useState<ReactNode>()

  useEffect(() => {
    if (!food) return setSheet(undefined)
    if (!isSeen || opened.has(food)) return
    opened.add(food)
    const close = () => {
      if (menuState().singleStandardFood === food) store.dispatch(menuActions.showSingleToast(null))
    }
    async function open(asked: OpenedFood) {
      const { openSinglePage } = await loadSheets()
      const shown = menuState().singleStandardFood === asked && openSinglePage(asked, close)
      if (shown) setSheet(<Fragment key={++openings}>{shown}</Fragment>)
      else close()
    }
    open(food).catch((error) => {
      loadFailed(error)
      close()
    })
  }, [food, isSeen])
  return sheet
}
