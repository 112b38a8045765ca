import { useEffect, useRef, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { useNewDay } from '@/common/base-core/hooks/useWhenDue'
import { oru } from '@/common/base-core/oru'
import type { GamePrize } from '@/common/lucky-game/game'
import type { ActivityStatus } from '@/common/marketing/activity'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import type { DrawnPrize } from '@/common/marketing/lottery/wire'
import type { RouterParams } from '@/common/marketing/routerParams'
import { sureOf } from '@/common/network/sureOf'
import { useEvent } from '@/platform/events'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { scanLotteryApi } from './ScanLotteryApi'
import {
  reset,
  setActivityInfoMap,
  setActivityStatusMap,
  setAllowedLottery,
  setCanDrawCount,
  setHasDrawQualification,
  setRule,
  setShareCount,
} from './state/slice'
import lotteryStore, { getScanLotteryProState } from './state/state'
import { type Outcome, useDraw } from './useDraw'
import type { ScanLotteryActivity, Winner } from './wire'

declare module '@/platform/events' {
  interface AppEvents {
    /** The campaign was shared. With `needCheck` it is not known whether the picture was sent on. */
    SHARE_TASK_SUCCESS: [share?: { needCheck?: boolean }]
  }
}

/** What lies over the page. */
export type Popup =
  | { kind: 'prize'; prize: DrawnPrize }
  | { kind: 'noChance' }
  | { kind: 'lost' }
  | { kind: 'told'; message: string }
  | { kind: 'ways' }

export interface Lottery {
  cid: string
  params: RouterParams
  activity: ScanLotteryActivity
  status: ActivityStatus
}

const { dispatch } = lotteryStore

/** The member's draws in a campaign: how many there are, one at a time, and what came of it. */
export function useScanLottery({ cid, params, activity, status }: Lottery) {
  const { drawType, rules = '', prizes = [], cost: usualCost } = activity.pageData ?? {}
  const { orderId } = params
  const tap = useDraw({ activityId: cid, drawType, orderId })
  const outcome = useRef<Outcome>(undefined)
  const [cost, setCost] = useState(usualCost)
  const [isShared, setShared] = useState(false)
  const [winners, setWinners] = useState<Winner[]>([])
  const [popup, setPopup] = useState<Popup>()
  const [checks] = useState(newestOnly)
  useEffect(() => checks.forget, [checks])

  /** How many draws there are; a guest has none yet, and learns of them by drawing. */
  async function check() {
    const isNewest = checks.ask()
    if (!(await baseAuth.getUser())?.token) return void (isNewest() && dispatch(setCanDrawCount(-1)))
    const known = await lotteryApi.checkLottery(cid, orderId)
    if (!known || !isNewest()) return known
    setCost(known.cost)
    setShared(Boolean(known.isShared))
    dispatch(setCanDrawCount(known.canDrawCount))
    dispatch(setAllowedLottery(known.isAllowed ? 'allowed' : 'refused'))
    dispatch(setHasDrawQualification(known.canDrawCount > 0))
    return known
  }
  useNewDay(check)

  const readWinners = () =>
    scanLotteryApi.winners(cid).then(setWinners, (error) => console.warn('No winners are shown.', error))

  // Another campaign, or another customer, may have used the slice meanwhile.
  useDidShow(() => {
    if (getScanLotteryProState()?.activityInfoMap[cid] !== activity) dispatch(reset())
    dispatch(setActivityInfoMap({ [cid]: activity }))
    dispatch(setActivityStatusMap({ [cid]: status }))
    dispatch(setRule(rules))
    void check()
    void readWinners()
    void tellUnanswered()
  })

  function countDown(canDrawCount: number) {
    checks.ask()
    dispatch(setCanDrawCount(canDrawCount))
    dispatch(setHasDrawQualification(canDrawCount > 0))
  }

  async function draw(): Promise<GamePrize | undefined> {
    const drawn = await tap.draw(cost)
    if (drawn.kind === 'costChanged') await check()
    return take(drawn)
  }

  function take(drawn: Outcome): GamePrize | undefined {
    outcome.current = drawn
    if (drawn.kind === 'noChance') countDown(0)
    if (drawn.kind === 'nothing') countDown(drawn.canDrawCount)
    // Who has signed in for a draw that then was refused is no guest any more.
    if (drawn.kind === 'refused' && getScanLotteryProState()?.canDrawCount === -1) void check()
    if (drawn.kind !== 'prize') return
    const { prize } = drawn
    countDown(prize.canDrawCount)
    return (
      prizes.find(({ id }) => id === prize.id) ?? {
        id: prize.id,
        name: prize.name,
        image: prize.prizeSmallImage || prize.image,
      }
    )
  }

  /** The machine stands still: now the customer reads what came of it. */
  function tell() {
    const told = outcome.current
    if (!told) return
    if (told.kind === 'prize') {
      setPopup({ kind: 'prize', prize: told.prize })
      void readWinners()
    } else if (told.kind === 'nothing') oru.showToast('差一点点，这次没有抽中')
    else if (told.kind === 'costChanged') oru.showToast(told.message)
    else if (told.kind === 'refused' && !told.isFinal) oru.showToast(told.message)
    else if (told.kind === 'refused') setPopup({ kind: 'told', message: told.message })
    else if (told.kind !== 'givenUp') setPopup({ kind: told.kind })
  }

  /** After a lost answer: the machine has run already. */
  async function askAgain() {
    setPopup(undefined)
    oru.showLoading()
    await draw().finally(() => oru.hideLoading())
    tell()
  }

  /** A tap of before, whose answer can be had by now. */
  async function tellUnanswered() {
    const drawn = await tap.look()
    if (drawn?.kind !== 'prize' && drawn?.kind !== 'nothing') return
    take(drawn)
    tell()
  }

  /** Without a draw left, a new day, a friend or another phone may have brought one meanwhile. */
  async function mayDraw(): Promise<boolean> {
    const isUsedUp = () => getScanLotteryProState()?.canDrawCount === 0
    if (!isUsedUp()) return true
    oru.showLoading()
    const known = await check().finally(() => oru.hideLoading())
    if (!isUsedUp()) return true
    if (known) setPopup({ kind: 'noChance' })
    else oru.showToast('网络不太好，请再试一次')
    return false
  }

  /** The server decides whether a share brings a draw. */
  async function shareSuccess(needCheck?: boolean) {
    dispatch(setShareCount((getScanLotteryProState()?.shareCount ?? 0) + 1))
    if (!activity.baseData?.canShareToIncrease) return
    const requestId = crypto.randomUUID()
    const report = () => scanLotteryApi.share(cid, requestId, needCheck)
    try {
      // Reported again, it is the same share.
      const reply = await sureOf(report, report)
      if (!reply) return
      countDown(reply.canDrawCount)
      setShared(!reply.isAwaited)
      setPopup(undefined)
      if (reply.isAwaited) oru.showToast('快把海报发给好友吧，好友扫码后抽奖机会就到账')
      else oru.showToast(reply.added ? `分享成功，抽奖机会+${reply.added}` : '今天已经领过分享机会啦')
    } catch (error) {
      console.warn('The share could not be reported.', error)
      oru.showToast('网络不太好，分享机会没到账的话，请再分享一次')
      void check()
    }
  }
  useEvent('SHARE_TASK_SUCCESS', (share) => {
    // Another campaign's page may lie under this one.
    if (getScanLotteryProState()?.activityInfoMap[cid] === activity) void shareSuccess(share?.needCheck)
  })

  return { cost, isShared, winners, popup, setPopup, draw, tell, askAgain, mayDraw }
}
