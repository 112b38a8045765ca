import { lazy, Suspense, useEffect } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { CloseDownBar } from '@/qv/ordering/ordering/CloseDownBar'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'

const AppendEntry = lazy(() => import('@/qv/ordering/append/AppendEntry'))

/** The store closes soon; an order can still be added to. */
export function MenuBars() {
  // The bars move when the marketing cube comes or goes, and start anew there.
  useEffect(openCloseTipDown, [])
  const canAppend = useAppSelector(({ cart_data }) => cart_data.appendInfo.isAppend)
  return (
    <>
      <CloseDownBar look="menu" />
      <Suspense>{canAppend && <AppendEntry page="MENU" />}</Suspense>
    </>
  )
}
