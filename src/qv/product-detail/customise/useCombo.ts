import { useEffect, useRef, useState } from 'react'
import { layoutService } from '@/common/base-core/layoutService'
import type { PopLayout } from '@/qv/common-components/common/detail-float-layout/PopLayout'
import { useThrottled } from '@/qv/product-detail/sheet/useThrottled'
import type { CardChoice } from '@/qv/product-detail/state/openParams'
import { soldOutRoundOf } from './buildPortion'
import { type ComboState, hasOwnChoices, isFavourite, shownPortion, type Tap, withTap } from './comboState'
import { trackCollection, trackConfirmAction, trackConfirmSpecs, trackShown, trackTap } from './comboTracking'
import { canConfirm, handBack } from './confirm'
import { favouriteKey, writeFavourite } from './favourite'
import { STARTS_AFRESH } from './selection'

function tellOfSoldOutRound({ portions }: ComboState) {
  const name = portions.map(soldOutRoundOf).find(Boolean)
  if (name) layoutService.toast(`「${name}」已售罄，暂时无法选购`)
}

/** What happens in the open popup. */
export function useCombo(start: ComboState) {
  const [state, setState] = useState(start)
  const [tabIndex, setTabIndex] = useState(0)
  const [isDone, setDone] = useState(false)
  const layer = useRef<PopLayout>(null)
  // Taps that come before the next drawing build on each other; what is confirmed changes only if it is refused.
  const current = useRef<ComboState | undefined>(start)

  function change(changed: (before: ComboState) => Partial<ComboState> | undefined) {
    if (!current.current) return
    current.current = { ...current.current, ...changed(current.current) }
    setState(current.current)
  }

  useEffect(() => {
    trackShown(start)
    if (start.isFavouriteStale) layoutService.toast('您保存的定制中有选项暂不可选，请重新确认')
    tellOfSoldOutRound(start)
  }, [start])

  const onItemSelect = (tap: Tap) =>
    change((before) => {
      const after = withTap(before, tap)
      if (!tap.row.isCondiment && hasOwnChoices(before)) layoutService.toast(STARTS_AFRESH)
      trackTap(before, tap)
      trackConfirmSpecs(after, tap)
      return after
    })

  const toggleFavourite = () =>
    change((before) => {
      trackCollection(before)
      const favourite = isFavourite(before) ? undefined : shownPortion(before).selectMap
      if (!writeFavourite(favouriteKey(before.product.linkId, before.params.brand), favourite)) return
      if (favourite) layer.current?.showToast()
      return { favourite }
    })

  async function onButtonConfirm(card: CardChoice) {
    const confirmed = current.current
    if (!confirmed) return
    if (!canConfirm(confirmed)) return tellOfSoldOutRound(confirmed)
    current.current = undefined
    trackConfirmAction(confirmed, tabIndex)
    if (await handBack(confirmed, card)) {
      setDone(true)
      confirmed.params.onNavigateBack?.()
    } else current.current = confirmed
  }

  return {
    state,
    layer,
    isDone,
    tabIndex,
    setTabIndex,
    onItemSelect,
    onButtonConfirm,
    onCollectClick: useThrottled(toggleFavourite, 1000, { trailing: false }),
    onClickPortion: (shownIndex: number) => change(() => ({ shownIndex })),
    onCountChange: (comboCount: number) => change(() => ({ comboCount })),
  }
}

export type Combo = ReturnType<typeof useCombo>
