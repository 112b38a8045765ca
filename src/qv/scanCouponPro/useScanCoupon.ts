import { useEffect, useRef, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { useNewDay, useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { getLocation } from '@/common/base-core/utilities/location'
import type { RouterParams } from '@/common/marketing/routerParams'
import { isLost } from '@/common/network/sureOf'
import { getStudentIdentity, showEventOf } from '@/common/student-verify/getStudentIdentity'
import { eventsByName, useEvent } from '@/platform/events'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { handleReceiveError, isForGroup, type ReceiveFailure } from './receiveErrors'
import { checkReceiveStatus, type Standing } from './receiveStatus'
import { type Circumstances, scanCouponApi } from './ScanCouponApi'
import { openLocationPermission, reset } from './state'
import { tdsdkUtils } from './tdsdkUtils'
import type { ReceivedCoupon, ScanCouponActivity } from './wire'

const warnedFor = 3000

/** What lies over the claim block; the message modal has an event of its own. */
type Layer = { received: ReceivedCoupon[] } | 'restricted' | 'students'

const track = (name: string, params: Record<string, unknown>) =>
  void tdsdkUtils.onEvent(name, params).catch((error) => console.warn('This was not tracked.', name, error))

/** How the customer stands with the campaign, and the way to its coupon. */
export function useScanCoupon({ baseData = {}, pageData = {} }: ScanCouponActivity, params: RouterParams) {
  const { activityId, actType, needUnionId, isForStudents } = baseData
  const isForPlaces = actType === 'LBSCoupon'
  const { cid, storeId, orderId } = params
  const [standing, setStanding] = useState<Standing>({})
  const [warning, setWarning] = useState<string>()
  const [layer, setLayer] = useState<Layer>()
  const [checks] = useState(newestOnly)
  const underWay = useRef<Promise<unknown>>(undefined)
  const latest = useRef(standing)

  const change = (part: Standing) => {
    latest.current = { ...latest.current, ...part }
    setStanding(latest.current)
  }

  useEffect(() => checks.forget, [checks])
  useEffect(() => {
    if (!warning) return
    const timer = setTimeout(() => setWarning(undefined), warnedFor)
    return () => clearTimeout(timer)
  }, [warning])

  async function position(): Promise<Circumstances> {
    const here = isForPlaces ? await getLocation() : null
    return here ? { lat: here.latitude, lng: here.longitude } : {}
  }

  const isHolder = () => Boolean(latest.current.coupons?.length)

  function refresh() {
    const isNewest = checks.ask()
    const campaign = { activityId, isForPlaces, needUnionId, params }
    const asked = position().then((extra) =>
      checkReceiveStatus(extra, { ...campaign, isHolder, isNewest, change }),
    )
    underWay.current = asked.catch((error) => console.warn('The customer could not be read.', error))
    return underWay.current
  }
  /** The customer has gone to verify for the coupon, which comes by itself then. */
  const awaitsProof = useRef(false)
  useDidShow(() => {
    // The place of another campaign's page must not count for this one.
    store.dispatch(reset())
    void refresh()
    if (awaitsProof.current) void askForProof()
  })

  useWhenDue(standing.opensAt, refresh)
  useNewDay(refresh)

  /** A coupon without an answer may have been given: the service knows. */
  async function tellUnanswered(before: ReceivedCoupon[]) {
    await refresh()
    const known = new Set(before.map(({ couponCode }) => couponCode))
    const received = latest.current.coupons?.filter(({ couponCode }) => !known.has(couponCode)) ?? []
    if (received.length > 0) setLayer({ received })
    else layoutService.toast('网络不太好，请稍后再试')
  }

  const receive = useOneAtATime(async (phrase?: string) => {
    setWarning(undefined)
    track('scancoupon_receive_click', { cid, storeId })
    if (!(await getToken())) {
      if (!(await asMember(async () => true))) return
      void refresh()
    }
    // Of whoever has just signed in it must be known what they held before.
    await underWay.current
    const before = latest.current.coupons ?? []
    try {
      const circumstances = { activityId, storeCode: storeId, orderId, phrase, ...(await position()) }
      const reply = await scanCouponApi.receiveCoupon(circumstances)
      if (reply) {
        setLayer({ received: reply.body?.coupons ?? [] })
        track('scancoupon_receive_success', { cid, storeId })
      }
      await refresh()
    } catch (error) {
      if (isLost(error)) return await tellUnanswered(before)
      const failure = (error ?? {}) as ReceiveFailure
      handleReceiveError(failure, {
        texts: pageData,
        warn: setWarning,
        restrict: () => void restrict(),
      })
      // The status would tell who has to join the chat group first the same once more.
      if (!latest.current.communityStep && !isForGroup(failure)) void refresh()
    }
  })

  /** A campaign for students offers the way to become a verified one. */
  async function restrict() {
    const isStudent = isForStudents && (await getStudentIdentity({ cid, needClickConfirm: true })).isStudent
    setLayer(isForStudents && !isStudent ? 'students' : 'restricted')
  }
  async function verify() {
    setLayer(undefined)
    awaitsProof.current = true
    const opensSheet = showEventOf(cid)
    if (eventsByName.isHeard(opensSheet)) return void eventsByName.trigger(opensSheet)
    // Nobody could say before who the member is.
    const { isStudent } = await getStudentIdentity({ cid })
    if (isStudent) receiveWithProof()
  }
  function receiveWithProof() {
    if (!awaitsProof.current) return
    awaitsProof.current = false
    void receive()
  }
  /** Not every mini-program tells how the visit went. */
  async function askForProof() {
    const { isStudent } = await getStudentIdentity({ cid, needClickConfirm: true, showCheckBusy: false })
    if (isStudent) receiveWithProof()
  }
  useEvent('STUDENT_VERIFY', (result) => {
    if (!result?.body) return
    if (result.body.error !== 'rejectVerify') receiveWithProof()
    else if (!result.body.isElsewhere) awaitsProof.current = false
  })

  const openSettings = useOneAtATime(async () => {
    await openLocationPermission()
    await refresh()
  })

  return {
    standing,
    warning,
    layer,
    receive,
    refresh,
    openSettings,
    verify,
    closeLayer: () => setLayer(undefined),
  }
}
