import { useCallback, useEffect, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { layoutService } from '@/common/base-core/layoutService'
import { oru } from '@/common/base-core/oru'
import { reasonOfFailure } from '@/common/marketing/useCampaign'
import { tdTracker } from '@/common/tracking/tdTracker'
import { useDidReturn, useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { pointsCouponApi } from './PointsCouponApi'
import type { ExchangeRecord, PointsAccount, PointsOffer, PointsSection } from './wire'

const noSections: PointsSection[] = []

/** Whether the member gives the V-gold for it. */
const agrees = ({ gold, title }: PointsOffer) =>
  new Promise<boolean>((resolve) => {
    layoutService.confirm({
      title: '确认兑换',
      content: `用${gold}V金兑换“${title}”？`,
      btnText: '确认兑换',
      lessBtnText: '再想想',
      showTop3Dots: false,
      onBtnClick: () => resolve(true),
      onLessBtnClick: () => resolve(false),
      onGone: () => resolve(false),
    })
  })

/** The campaign's coupons, the member's V-gold, and the exchange of one for the other. */
export function usePointsCoupon(sections = noSections) {
  const ask = useCallback(
    () => pointsCouponApi.offers(sections.flatMap(({ activityIds }) => activityIds)),
    [sections],
  )
  const offers = useAnswer(ask)
  const [account, setAccount] = useState<PointsAccount>()
  const [isSignedIn, setSignedIn] = useState(false)
  const [received, setReceived] = useState<ExchangeRecord>()
  const [loads] = useState(newestOnly)
  useEffect(() => loads.forget, [loads])

  /** Asks a guest to sign in; nothing when that was given up. */
  async function readAccount() {
    const isNewest = loads.ask()
    const latest = await pointsCouponApi.account()
    if (isNewest()) setAccount(latest)
    return latest
  }

  /** For whoever is signed in now; a guest is left alone. */
  async function refreshAccount() {
    try {
      const isMember = Boolean((await baseAuth.getUser())?.token)
      setSignedIn(isMember)
      if (isMember) await readAccount()
      else setAccount(undefined)
    } catch (error) {
      console.warn('The V-gold could not be read.', error)
    }
  }
  useDidShow(() => void refreshAccount())
  // They may cost something else by now, or be gone.
  useDidReturn(offers.retry)

  /** An exchange without an answer may have gone through: the service knows. */
  async function tellOutcome(activityId: string, failure: unknown) {
    offers.retry()
    const reason = reasonOfFailure(failure)
    const latest = await readAccount().catch(() => undefined)
    const made = latest?.exchanges.find((record) => record.activityId === activityId)
    if (made && latest?.held.includes(activityId)) setReceived(made)
    else if (latest) oru.showToast(reason ?? '没有兑换成功，V金没有扣除，请再试一次')
    else oru.showToast(reason ?? '网络不太好，稍后请在优惠券里查看是否兑换成功')
  }

  async function exchange({ activityId, gold }: PointsOffer) {
    try {
      const made = await pointsCouponApi.exchange(activityId, gold)
      if (made) {
        setReceived(made)
        tdTracker.onEvent('pointscoupon_exchange', 'pointscoupon_exchange', { activityId, gold: made.gold })
      }
      await refreshAccount()
    } catch (error) {
      await tellOutcome(activityId, error)
    }
  }

  const signIn = useOneAtATime(() =>
    readAccount().catch((error) => {
      oru.showToast(reasonOfFailure(error) ?? '网络不太好，请再试一次')
      return undefined
    }),
  )

  /** V-gold is spent only after the member has agreed to the price. */
  const choose = useOneAtATime(async (offer: PointsOffer) => {
    const current = account ?? (await signIn())
    if (!current || current.held.includes(offer.activityId)) return
    const lacking = offer.gold - current.gold
    if (lacking > 0) return oru.showToast(`还差${lacking}V金，去点餐就能攒V金`)
    if (await agrees(offer)) await exchange(offer)
  })

  return {
    offers,
    account,
    isSignedIn,
    received,
    choose,
    signIn,
    closeReceived: () => setReceived(undefined),
  }
}
