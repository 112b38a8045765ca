import { useEffect, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { fetchCode } from '@/platform/fetchCode'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'
import {
  showBankDiscountCenter,
  showGodDiscountCenter,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/bankCoupon'
import { vjinActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/vjinSlice'
import type { CentreMode, CentrePlace } from './centreTracking'

const closeCentre = {
  menu: () => vjinActions.showDiscountCenter(false),
  confirmOrder: () => vjinActions.showConfirmDiscountCenter(false),
  settlement: () => vjinActions.showSettlementDiscountCenter(false),
}

function closeAll(place: CentrePlace) {
  store.dispatch(closeCentre[place]())
  store.dispatch(showBankDiscountCenter(false))
  store.dispatch(showGodDiscountCenter(false))
}

type Layer = typeof import('./DiscountCenterLayer')['default']

/** Shows the discount centre when the store says so. A page keeps this mounted; it fetches nothing before. */
export function DiscountCenterHost({ fromPageName }: { fromPageName: CentrePlace }) {
  const isOpen = useAppSelector(({ vjin }) => {
    const { messageCtVisible, confirmCtVisible, settlementCtVisible } = vjin
    return { menu: messageCtVisible, confirmOrder: confirmCtVisible, settlement: settlementCtVisible }[
      fromPageName
    ]
  })
  const mode = useAppSelector(({ bankcoupon }): CentreMode | undefined =>
    bankcoupon.bankCouponVisible ? 'bank' : bankcoupon.godCpouponState ? 'god' : undefined,
  )
  const isSeen = usePageVisible()
  const isWanted = isSeen && (isOpen || Boolean(mode))
  const [layer, setLayer] = useState<{ Layer: Layer }>()
  useEffect(() => {
    if (!isWanted || layer) return
    fetchCode(() => import('./DiscountCenterLayer')).then(
      ({ default: Layer }) => setLayer({ Layer }),
      (error) => {
        loadFailed(error)
        closeAll(fromPageName)
      },
    )
  }, [isWanted, layer, fromPageName])
  if (!layer || !isWanted) return null
  return <layer.Layer fromPageName={fromPageName} mode={mode} onClose={() => closeAll(fromPageName)} />
}
