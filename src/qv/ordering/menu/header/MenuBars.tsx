import { useEffect } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ornament } from '@/platform/ornament'
import { CloseDownBar } from '@/qv/ordering/ordering/CloseDownBar'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'

const AppendEntry = ornament(() => import('@/qv/ordering/append/AppendEntry'))

/** The store closes soon; an order can still be added to. */
export function MenuBars() {
  // The bars move when the marketing cube comes or goes, and start anew there.
  useEffect(openCloseTipDown, [])
  const canAppend = useAppSelector(({ cart_data }) => cart_data.appendInfo.isAppend)
  return (
    <>
      <CloseDownBar look="menu" />
      {canAppend && <AppendEntry page="MENU" />}
    </>
  )
}
