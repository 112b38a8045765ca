import { useEffect, useState, useSyncExternalStore } from 'react'
import { useBackAction } from '@/common/base-components/slideEvent'
import { eventCenter } from '@/platform/events'
import { deviceEvents } from '@/platform/host/bridge'
import { CashierVisit } from './CashierVisit'
import { EVENTNAMES } from './events'
import type { CashierParams } from './params'
import { PayFlow } from './paying/PayFlow'
import { startUp } from './startUp'
import { cashierTdsdk } from './tracking'

/** The life of one visit: it loads with the page, again after a recharge, and ends with it. */
export function useCashier(params: CashierParams) {
  const [visit] = useState(() => new CashierVisit(params))
  const [flow] = useState(() => new PayFlow(visit))
  const state = useSyncExternalStore(visit.subscribe, () => visit.state)

  useEffect(() => {
    const load = () => startUp(visit, () => flow.alreadyPaid())
    cashierTdsdk.businessApp = visit.params.orderInfo.businessApp
    load()
    const recharged = eventCenter.addEventListener(EVENTNAMES.recharge_refresh_page, () => {
      visit.set({ refreshPage: true, ready: false, rechargeOffers: [] })
      load()
    })
    const returned = deviceEvents.addListener('containerShown', flow.returned)
    return () => {
      recharged.remove()
      returned.remove()
      flow.leave()
    }
  }, [visit, flow])
  useBackAction(true, flow.back)

  return { visit, flow, state }
}
