import { type ReactNode, useRef, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { tracker } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'
import { BundlePopup } from './BundlePopup'
import { claimReward } from './claimReward'
import { ExchangePopup } from './ExchangePopup'
import { findAgain } from './lostClaim'
import { hasBegun, useOpening } from './opening'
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
import type { RewardRecord } from './wire'

interface RewardPage {
  /** The level that the member holds; 0 for a guest. */
  userLevel: number
  /** The level whose rewards are shown. */
  viewedLevel: number
  /** Names the page in its claims. */
  sceneKey: string
  /** Exchanges for V-gold are open when it is configured. */
  canExchange?: boolean
  /** What the page offers. */
  rewards: RewardRecord[]
  /** Reads the rewards anew and answers with them; nothing when they could not be read. */
  refresh: () => Promise<RewardRecord[] | undefined>
  onSignIn?: () => unknown
  /** Claims a reward in the page's own way. */
  claimWith?: (card: RewardCard, successText?: string) => Promise<ClaimOutcome | false | undefined>
  /** What "去查看" does, instead of opening the wallet. */
  onView?: (card: RewardCard) => unknown
  /** The customer has seen what a bundle has brought. */
  onBundleClosed?: () => unknown
}

type ExchangeCard = RewardCard & { gold: number }

interface OpenBundle {
  card: RewardCard
  /** What of it the member has. */
  codes: string[]
}

const codeOf = ({ rewardCode, campaignRuleCode }: RewardCard) => rewardCode ?? campaignRuleCode ?? ''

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
  const [bundle, setBundle] = useState<OpenBundle>()
  const [exchange, setExchange] = useState<ExchangeCard>()
  /** Claims of which it is not known whether they have given, and cost, something. */
  const open = useRef(new Set<string>())
  useOpening(page.rewards, async () => {
    if (await refresh()) setReceived([])
  })

  async function claim(card: RewardCard, successText?: string) {
    const outcome = page.claimWith
      ? await page.claimWith(card, successText)
      : await claimReward(card, { sceneKey, successText, readAnew: refresh })
    if (outcome === undefined) open.current.add(codeOf(card))
    // What could not be had shows as it is now.
    if (outcome === false) void refresh()
    return outcome
  }

  /**
   * The card as it is now: the rewards are read first when the last claim had no answer, or when their time has come
   * since they were read. Nothing when the customer has been told that there is nothing more to do.
   */
  async function asItIsNow(card: RewardCard): Promise<RewardCard | undefined> {
    const isOpen = open.current.has(codeOf(card))
    if (!isOpen && !hasBegun(card)) return card
    const rewards = await refresh()
    if (!rewards)
      return void oru.showToast(
        isOpen ? '还没有查到上次的结果，请稍后再试' : '还没有查到最新状态，请稍后再试',
      )
    open.current.delete(codeOf(card))
    const [now] = toRewardCards([findAgain(card, rewards) ?? { ...card, status: RECEIVED }])
    const { status = CLAIMABLE, tipicon, rewards: parts } = now
    if (isOpen && status !== CLAIMABLE) return void oru.showToast('已更新为最新状态')
    return { ...card, status, tipicon, rewards: parts }
  }

  async function pressBundle(card: RewardCard) {
    const outcome = (card.status ?? CLAIMABLE) === CLAIMABLE && (await claim(card, '全部领取成功'))
    const codes = outcome ? outcome.offerCodes : []
    const isWhole = (outcome && outcome.status === 1) || card.status === RECEIVED
    const owned = isWhole && card.campaignRuleCode ? [...codes, card.campaignRuleCode] : codes
    if (codes.length > 0) setReceived([...received, ...owned])
    if (card.rewards?.length) setBundle({ card, codes: owned })
  }

  const press = useOneAtATime(async (pressed: RewardCard) => {
    const { params, options } = rewardReport(pressed, userLevel, viewedLevel)
    tracker.onClickEvent('membercenter_exposedrights', params, options)
    if (!userLevel) {
      const isGuest = !(await baseAuth.getUser())?.token
      return isGuest && onSignIn ? onSignIn() : oru.showToast('还没有查到你的等级，请稍后再试')
    }
    if (viewedLevel !== userLevel) return oru.showToast('无法领取非当前等级的权益奖励哦')
    const card = await asItIsNow(pressed)
    if (!card) return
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
          title={bundle.card.bundleName ?? bundle.card.rewardTitle}
          rewards={toRewardCards(findAgain(bundle.card, page.rewards)?.rewards ?? bundle.card.rewards, [
            ...received,
            ...bundle.codes,
          ])}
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
