import { useEffect, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { oru } from '@/common/base-core/oru'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { isLost } from '@/common/network/sureOf'
import { eventCenter } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { askForGift, looksOf } from './askForGift'
import type { GiftKind } from './giftKinds'
import { type GiftVisitor, trackClick, trackStep } from './giftTracking'
import { activityOf, codesText, countProblem, isExcluded, readOffer } from './readOffer'
import { sampleGift } from './sampleGift'
import type { DrawReply, GiftCoupon, GiftOffer } from './wire'

export interface GiftProps extends GiftVisitor {
  /** The member's. It is asked for a gift whenever there is another one. */
  token?: string
  /** Of the store in which the member is. */
  stype?: string | number
  /** Lies in the page, without mask and cross. */
  page?: boolean
  /** For developers: a sample, which no service knows. */
  test?: boolean
  /** The member has given up. */
  closeFunc?(): void
  notDisplayFunc?(reason: unknown): void
  /** The chosen coupons are in the wallet. */
  afterGetNewFunc?(chosen: GiftCoupon[], offer: GiftOffer): void
}

/** Nothing when the coupons were given. */
type Outcome = [failure?: object, wasLost?: boolean]

const wordsOf = ({ data }: DrawReply) => ({ errMsg: data?.errorMessage, errCode: data?.errorCode })

/** In ms. */
const asksAgainAfter = 5000
const lastAsked = new Map<GiftKind, number>()

function mayAsk(kind: GiftKind): boolean {
  const last = lastAsked.get(kind)
  const now = Date.now()
  if (last !== undefined && Math.abs(now - last) < asksAgainAfter) return false
  lastAsked.set(kind, now)
  return true
}

/** The gift that a member is offered, what they have chosen of it, and the claim. */
export function useGift(kind: GiftKind, props: GiftProps) {
  const { token, media, stype, page, test, notDisplayFunc, afterGetNewFunc, closeFunc } = props
  const [offer, setOffer] = useState<GiftOffer>()
  const [selection, setSelection] = useState<boolean[]>([])
  const [questions] = useState(newestOnly)
  const service = test ? sampleGift : kind
  const query = media ? { media } : {}
  const forMember: typeof asMember = test ? (ask) => ask('') : asMember

  function leaveOut(err: unknown) {
    eventCenter.trigger(kind.shownEvent, { show: false, err })
    notDisplayFunc?.(err)
  }

  async function load(isNewest: () => boolean) {
    try {
      const reply = await askForGift(service, { token: token ?? '', ...query })
      const hasCoupons = Boolean(readOffer(reply, {}))
      const looks = hasCoupons && isNewest() ? await looksOf(kind) : {}
      if (!isNewest()) return
      if (isExcluded(stype, looks)) return leaveOut({ msg: '配置stype不展示' })
      const offered = readOffer(reply, looks)
      if (!offered) return leaveOut(reply)
      setSelection(Array(offered.getNum).fill(false))
      trackStep(kind, 'newcouple_page_load', props)
      eventCenter.trigger(kind.shownEvent, { show: true })
      setOffer(offered)
    } catch (error) {
      lastAsked.delete(kind)
      if (!isNewest()) return
      if (page) showErrorMsg(error as object)
      leaveOut(error)
    }
  }

  function putAway() {
    setOffer(undefined)
    setSelection([])
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each member
  useEffect(() => {
    // The member has signed in anew, and finds the choice as it was. For anybody else the whole app begins anew.
    if (offer) return
    if (test || (token && mayAsk(kind))) void load(questions.ask())
    return questions.forget
  }, [kind, token, test])

  function toggle(index: number) {
    setSelection((flags) => Object.assign([...flags], { [index]: !flags[index] }))
    trackStep(kind, 'newcouple_welfare_click', props)
    trackClick(kind, 'coupon', { activityId: activityOf(offer!.couponList[index]), media })
  }

  /** Whether a claim without an answer has reached the service: it then offers nothing more. */
  async function isTaken(): Promise<boolean> {
    try {
      const reply = await forMember((token) => service.query({ token, ...query }))
      return reply !== undefined && Number(reply.errCode) === 0 && !readOffer(reply, {})
    } catch {
      return false
    }
  }

  const claim = useOneAtATime(async () => {
    if (!offer) return
    const chosen = offer.couponList.filter((_coupon, index) => selection[index])
    trackStep(kind, 'newcouple_getcoupons_click', props)
    const problem = countProblem(chosen.length, offer.getNum)
    if (problem) return void oru.showToast(problem)
    trackClick(kind, 'get', { activityId: chosen.map(({ activityId }) => activityId).join(','), media })
    const draw = (token: string) => service.draw({ token, ...query, coupons: codesText(chosen) })
    const outcome = await forMember(draw).then(
      (reply): Outcome | undefined => reply && (reply.data?.success ? [] : [wordsOf(reply), false]),
      (error: object): Outcome => [error, isLost(error)],
    )
    // Who has given up the login keeps the choice.
    if (!outcome) return
    const [failure, wasLost] = outcome
    // Whoever has taken it on another phone has nothing left to choose either.
    const isGone = failure && (await isTaken())
    if (!failure || isGone) putAway()
    if (failure && !(isGone && wasLost)) {
      showErrorMsg(failure)
      if (isGone) closeFunc?.()
      return
    }
    afterGetNewFunc?.(chosen, offer)
  })

  function giveUp() {
    trackStep(kind, 'retentionpopup_confirmabandonment_click', props)
    putAway()
    closeFunc?.()
    trackClick(kind, 'close', { media })
  }

  return { offer, selection, toggle, claim, giveUp }
}
