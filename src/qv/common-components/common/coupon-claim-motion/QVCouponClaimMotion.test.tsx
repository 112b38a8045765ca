/*
 * Runs the claim motion through its handle on a fake clock, with a small screen as the caller. The
 * tests follow a claim that cannot be animated, a rejected claim and the success toasts, and check
 * the promised results as well as the callbacks. Each test calls open first, which mounts the
 * screen together with the overlay root.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { createRef, type RefObject, useState } from 'react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { OverlayRoot } from '@/platform/overlay'
import { type ClaimContent, QVCouponClaimMotion } from './QVCouponClaimMotion'
import type { ClaimMotionHandle } from './useClaimMotion'

beforeEach(() => {
  vi.useFakeTimers()
  // A phone whose browser cannot animate.
  vi.stubGlobal('Animation', undefined)
})
// The tree is unmounted before the real timers return, so its cleanup still meets the fake timers
// it started with.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * Moves the clock inside act, so that state changes are drawn before the next check. With 0 it
 * still lets timers that are due and pending promises run.
 */
const wait = (duration = 0) => act(() => vi.advanceTimersByTimeAsync(duration))

interface CouponScreenProps {
  motion: RefObject<ClaimMotionHandle | null>
  told: string[]
}

/**
 * Does nothing until CouponScreen has been drawn, which puts its state setter here; a test can
 * then change the list from outside.
 */
let showCoupons = (_coupons: string[]) => {}

function CouponScreen({ motion, told }: CouponScreenProps) {
  const [coupons, setCoupons] = useState(['old'])
  showCoupons = setCoupons
  const renderContent = ({ locked, Source }: ClaimContent) => (
    <Source id="button">
      <Text>{`${coupons} ${locked ? 'locked' : 'free'}`}</Text>
    </Source>
  )
  return (
    <QVCouponClaimMotion
      ref={motion}
      renderContent={renderContent}
      onDegraded={({ reason }) => told.push(reason)}
      onComplete={({ status }) => {
        // The status is noted before the throw, so the test can see both that the callback ran and
        // that its error does not keep the claim from ending.
        told.push(status)
        throw new Error('the screen has a fault')
      }}
    />
  )
}

function open() {
  const motion = createRef<ClaimMotionHandle>()
  const told: string[] = []
  const { unmount } = render(
    <>
      <CouponScreen motion={motion} told={told} />
      <OverlayRoot />
    </>,
  )
  return { motion: motion.current!, told, unmount }
}

test('where nothing can be animated the new coupons simply appear', async () => {
  const { motion, told } = open()
  const { token } = motion.beginClaim({ sourceId: 'button', expectedCount: 1 })
  await wait()
  // The new coupon enters the list only through this callback, so finding "old,new" on the screen
  // proves that it was called even without an animation.
  const commitTargets = () => showCoupons(['old', 'new'])
  const end = motion.resolveClaim(token, { targetIds: ['new'], commitTargets })
  await wait(100)
  expect(await end).toMatchObject({ status: 'degraded', reason: 'driver-unavailable' })
  await wait()
  expect(told).toEqual(['driver-unavailable', 'degraded'])
  expect(screen.getByText('old,new free')).toBeTruthy()
  expect(motion.getActive()).toBeNull()
})

test('a failed claim ends with the breath of its source', async () => {
  const { motion } = open()
  const { token } = motion.beginClaim({ sourceId: 'button', expectedCount: 1 })
  await wait(2000)
  const end = motion.rejectClaimAfterPrelude(token, { reason: 'exchange-failed' })
  // After 879 ms the claim is still active and one more millisecond ends it, which pins the
  // closing part to 880 ms when the rejection comes 2000 ms after the start.
  await wait(879)
  expect(motion.getActive()?.token).toBe(token)
  await wait(1)
  expect(await end).toEqual({ status: 'rejected', token, reason: 'exchange-failed' })
})

test('one success toast is shown at a time, for as long as it was asked for', async () => {
  const { motion, unmount } = open()
  expect(await motion.showSuccessToast({ count: 2.5 })).toEqual({
    status: 'skipped',
    reason: 'invalid-count',
  })
  const first = motion.showSuccessToast({ count: 1, duration: 500 })
  // A duration of -1 is not taken literally: the toast is still there after 1999 ms and gone after
  // 2000.
  const second = motion.showSuccessToast({ count: 12, duration: -1 })
  expect(await first).toMatchObject({ status: 'replaced', count: 1 })
  await wait(1999)
  expect(screen.getByText(/成功领取/).textContent).toBe('成功领取12张券')
  await wait(1)
  expect(await second).toMatchObject({ status: 'completed' })
  expect(screen.queryByText(/成功领取/)).toBeNull()

  const third = motion.showSuccessToast({ count: 3 })
  expect(motion.cancel('closed')).toEqual({ status: 'cancelled', token: null, reason: 'closed' })
  const fourth = motion.showSuccessToast({ count: 4 })
  // Unmounting must settle an open toast as well, or whoever awaits it would wait forever.
  unmount()
  expect([(await third).status, (await fourth).status]).toEqual(['cancelled', 'cancelled'])
})
