import { useEffect, useState, useSyncExternalStore } from 'react'
import { useBackAction } from '@/common/base-components/slideEvent'
import { eventCenter } from '@/platform/events'
import { deviceEvents } from '@/platform/host/bridge'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { CashierVisit } from './CashierVisit'
import { EVENTNAMES } from './events'
import type { CashierParams } from './params'
import { PayFlow } from './paying/PayFlow'
import { startUp } from './startUp'
import { cashierTdsdk } from './tracking'

const lookAgainAfter = 10_000

/** The life of one visit: it loads with the page, again after a recharge, and ends with it. */
export function useCashier(params: CashierParams) {
  const [visit] = useState(() => new CashierVisit(params))
  const [flow] = useState(() => new PayFlow(visit))
  const state = useSyncExternalStore(visit.subscribe, () => visit.state)
  const isSeen = usePageVisible()

  useEffect(() => {
    const load = () => startUp(visit, flow)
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
  useEffect(() => {
    if (!isSeen) return
    const timer = setInterval(flow.look, lookAgainAfter)
    return () => clearInterval(timer)
  }, [flow, isSeen])
  useBackAction(true, flow.back)

  return { visit, flow, state }
}
