import { menuActions } from '@table/state/menu/slice'
import { showToast } from '@table/utils/dialogs'
import { useEffect } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'

/** In ms: a dialog about the same change may be on its way, and is read first. */
const untilDialog = 300

/** What has fallen off the order is told, so that nobody counts on it. */
export function useLostOffers() {
  const lost = useAppSelector(({ menu }) => menu.useNotCouponList)
  const hasDialog = useAppSelector(({ table_global }) => table_global.confirms.length > 0)
  const isSeen = usePageVisible()
  useEffect(() => {
    if (lost.length === 0 || !isSeen || hasDialog) return
    const timer = setTimeout(() => {
      const told = [...new Set(lost.map(({ dec }) => dec))].map((reason) => {
        const names = lost.filter(({ dec }) => dec === reason).map(({ showName }) => showName)
        return `${[...new Set(names)].join('、')}：${reason}`
      })
      showToast(`${told.join('；')}，未计入本订单`, 3000)
      store.dispatch(menuActions.updateUseNotCouponList([]))
    }, untilDialog)
    return () => clearTimeout(timer)
  }, [lost, isSeen, hasDialog])
}
