import { useEffect, useMemo, useRef } from 'react'
import type { FlatList } from 'react-native'
import { useNewDay, useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { trueTime } from '@/common/base-core/utilities/clock'
import { tracker } from '@/common/tracking/tracker'
import { eventCenter, eventsByName } from '@/platform/events'
import { useDidShow } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'
import { couponsSeen } from '@/qv/mineVip/state'
import type { Row } from './parts/rows'
import { type PageParams, setWallet, useWallet, wallet } from './state'
import type { WalletCoupon } from './walletCoupon'
import {
  dispatch_setInit,
  dispatch_setUser,
  enterWallet,
  getUser,
  initialize,
  refreshCardBagList,
  signInAtBrand,
} from './walletService'

declare module '@/platform/events' {
  interface AppEvents {
    /** The wallet keeps its place when it is seen next. */
    CARD_BAG_SKIP_NEXT_DID_SHOW_SET_STATE: []
  }
}

/** When the first of the coupons begins to hold, or runs out. */
function nextChange(coupons: WalletCoupon[]): number | undefined {
  const moments = coupons.flatMap(({ validStartTime, validEndTime }) => [validStartTime, validEndTime])
  const [next] = moments.filter((moment) => moment > trueTime()).sort((one, other) => one - other)
  return next
}

/** Asks for the coupons anew when one of them begins to hold, or runs out; some hold on certain days only. */
export function useCouponTimes() {
  useNewDay(refreshCardBagList)
  const [arrived, listed] = [useWallet('topCouponInfo'), useWallet('couponList')]
  useWhenDue(
    useMemo(() => nextChange([...arrived, ...listed.flat()]), [arrived, listed]),
    refreshCardBagList,
  )
}

/** The wallet's life: whose it is, and what it does when the customer comes back to it. */
export function useWalletPage(params: PageParams) {
  const list = useRef<FlatList<Row>>(null)
  const keepsPlace = useRef(true)
  /** Nothing before the page was seen, and after it has gone. */
  const leave = useRef<() => void>(undefined)

  /** Loads everything anew when somebody else has the phone in hand now; answers whether that is so. */
  async function follow({ isFirst = false } = {}): Promise<boolean> {
    const user = await getUser(params)
    if (!leave.current) return true
    const { user: known, tabConfig, isFailed } = wallet()
    // Who has renewed a login that was over finds everything as it was.
    const isSame = user?.token === known?.token || (known?.su && user?.su?.userCode === known.su.userCode)
    if (!isFirst && isSame && tabConfig.length > 0 && !isFailed) {
      dispatch_setUser(user)
      return false
    }
    // Nobody sees the coupons of whoever was here before.
    setWallet({
      couponList: [],
      topCouponInfo: [],
      init: false,
      benefitList: [],
      userLevel: 0,
      areBenefitsKnown: false,
    })
    dispatch_setUser(user)
    if (await initialize(params, wallet().tabSelect)) dispatch_setInit()
    return true
  }

  /** An order, a till or another page may have used or brought coupons meanwhile. */
  async function comeBack() {
    if (!(await follow())) await refreshCardBagList()
  }

  async function signIn() {
    await signInAtBrand()
    await comeBack()
  }

  useDidShow(() => {
    couponsSeen()
    if (!leave.current) {
      leave.current = enterWallet()
      return void follow({ isFirst: true })
    }
    if (!keepsPlace.current) list.current?.scrollToOffset({ offset: 0, animated: true })
    keepsPlace.current = false
    void comeBack()
  })

  const latest = useLatest(follow)
  useEffect(() => {
    tracker.onPageEvent('couponpackage_page', null, { id: 'default' })
    keepsPlace.current = false
    const skip = eventCenter.addEventListener('CARD_BAG_SKIP_NEXT_DID_SHOW_SET_STATE', () => {
      keepsPlace.current = true
    })
    const onUser = () => void latest.current()
    eventsByName.on('_onLoginSuccess', onUser).on('_onLoginout', onUser)
    return () => {
      skip.remove()
      eventsByName.off('_onLoginSuccess', onUser).off('_onLoginout', onUser)
      leave.current?.()
      leave.current = undefined
    }
  }, [])
  return { list, signIn }
}
