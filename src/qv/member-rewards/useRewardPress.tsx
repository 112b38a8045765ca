import { type ReactNode, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { tracker } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'
import { BundlePopup } from './BundlePopup'
import { claimReward } from './claimReward'
import { ExchangePopup } from './ExchangePopup'
import type { ClaimOutcome } from './readClaimResult'
import {
  CLAIMABLE,
  EXCHANGE,
  isBundle,
  RECEIVED,
  type RewardCard,
  stampToasts,
  toRewardCards,
} from './rewardCards'

interface RewardPage {
  /** The level that the member holds; 0 for a guest. */
  userLevel: number
  /** The level whose rewards are shown. */
  viewedLevel: number
  /** Names the page in its claims. */
  sceneKey: string
  /** Exchanges for V-gold are open when it is configured. */
  canExchange?: boolean
  /** Reads the rewards anew. */
  refresh: () => Promise<unknown>
  onSignIn?: () => unknown
  /** Claims a reward in the page's own way. */
  claimWith?: (card: RewardCard, successText?: string) => Promise<ClaimOutcome | false>
  /** What "去查看" does, instead of opening the wallet. */
  onView?: (card: RewardCard) => unknown
  /** The customer has seen what a bundle has brought. */
  onBundleClosed?: () => unknown
}

type ExchangeCard = RewardCard & { gold: number }

const openWallet = ({ activityId }: RewardCard) => nav.navigateTo('@/qv/cardBag/home', { activityId })

/** How a reward's press and its being seen are reported. */
export function rewardReport(card: RewardCard, userLevel: number, viewedLevel: number) {
  const { activityId, benefitCode, tipicon, status = CLAIMABLE, btnText } = card
  return {
    params: {
      userlevel: userLevel,
      activityID: activityId,
      viplevel: viewedLevel,
      equityid: benefitCode,
      rewardid: activityId,
      status: tipicon || status !== CLAIMABLE ? '不可领' : '可领',
      message: btnText,
    },
    options: { id: activityId },
  }
}

/**
 * What happens when a member presses a reward. `received` are the codes of what was claimed meanwhile, for
 * `toRewardCards`; `layers` goes onto the page.
 */
export function useRewardPress(page: RewardPage) {
  const { userLevel, viewedLevel, sceneKey, canExchange, refresh, onSignIn } = page
  const { onView = openWallet, onBundleClosed } = page
  const [received, setReceived] = useState<string[]>([])
  const [bundle, setBundle] = useState<RewardCard>()
  const [exchange, setExchange] = useState<ExchangeCard>()

  async function claim(card: RewardCard, successText?: string) {
    const outcome = page.claimWith
      ? await page.claimWith(card, successText)
      : await claimReward(card, { sceneKey, successText })
    // Whatever became of it, the next claim starts from what the member has.
    if (!outcome) await refresh()
    return outcome
  }

  async function pressBundle(card: RewardCard) {
    const outcome = (card.status ?? CLAIMABLE) === CLAIMABLE && (await claim(card, '全部领取成功'))
    const codes = outcome ? outcome.offerCodes : []
    const isWhole = (outcome && outcome.status === 1) || card.status === RECEIVED
    const next = [...received, ...codes, ...(isWhole && card.campaignRuleCode ? [card.campaignRuleCode] : [])]
    if (codes.length > 0) setReceived(next)
    if (card.rewards?.length) setBundle(card)
  }

  const press = useOneAtATime(async (card: RewardCard) => {
    const { params, options } = rewardReport(card, userLevel, viewedLevel)
    tracker.onClickEvent('membercenter_exposedrights', params, options)
    if (!userLevel && onSignIn && !(await baseAuth.getUser())?.token) return onSignIn()
    if (viewedLevel !== userLevel) return oru.showToast('无法领取非当前等级的权益奖励哦')
    if (isBundle(card)) return pressBundle(card)
    if (card.tipicon) return oru.showToast(stampToasts[card.tipicon])
    if ((card.status ?? CLAIMABLE) !== CLAIMABLE) {
      // What the page itself shows would lie beneath the bundle.
      if (page.onView) setBundle(undefined)
      return onView(card)
    }
    if (card.displayType === EXCHANGE) {
      const gold = Number(card.gold ?? Number.NaN)
      if (canExchange && gold >= 0) setExchange({ ...card, gold })
      return
    }
    const outcome = await claim(card)
    if (outcome) setReceived([...received, ...outcome.offerCodes])
  })

  async function confirmExchange(card: ExchangeCard) {
    const outcome = await claim(card, '恭喜您兑换成功！')
    if (outcome) setReceived([...received, ...outcome.offerCodes])
    setExchange(undefined)
  }

  const layers: ReactNode = (
    <>
      {bundle && (
        <BundlePopup
          title={bundle.bundleName ?? bundle.rewardTitle}
          rewards={toRewardCards(bundle.rewards, received)}
          level={viewedLevel}
          onPress={press}
          onClose={() => {
            setBundle(undefined)
            onBundleClosed?.()
          }}
        />
      )}
      {exchange && (
        <ExchangePopup
          reward={exchange}
          onConfirm={() => confirmExchange(exchange)}
          onClose={() => setExchange(undefined)}
        />
      )}
    </>
  )
  return { received, press, layers }
}
