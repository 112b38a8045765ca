import { useMemo } from 'react'
import { useNewDay, useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { minutesOf, todayAt, trueTime } from '@/common/base-core/utilities/clock'
import { type RewardCard, STAMP, TOO_EARLY } from './rewardCards'
import type { RewardRecord } from './wire'

/** The card still says that it is too early, though its time has come. */
export const hasBegun = ({ tipicon, startTime }: RewardCard) =>
  tipicon === STAMP.NOT_YET && startTime !== undefined && todayAt(startTime) <= trueTime()

/** Reads the rewards anew when the next of them can be had, and with each day: some are claimed once in it. */
export function useOpening(rewards: RewardRecord[], refresh: () => unknown) {
  useNewDay(refresh)
  const [next] = rewards
    .filter(({ itemType, status }) => itemType !== 'BUNDLE' && status === TOO_EARLY)
    .flatMap(({ startTime }) => startTime ?? [])
    .sort((one, other) => minutesOf(one) - minutesOf(other))
  useWhenDue(
    useMemo(() => (next ? todayAt(next) : undefined), [next]),
    refresh,
  )
}
