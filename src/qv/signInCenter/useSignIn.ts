import { useRef } from 'react'
import type { MemberRecord } from '@/qv/myHome/useMemberRecord'
import type { RewardRecord } from './wire'

interface SignInTerms<Value> {
  record: MemberRecord<Value>
  read(token: string): Promise<Value>
  isSigned(value: Value): boolean
  /** What today's sign-in brings. */
  rewardsOf(value: Value): RewardRecord[]
}

interface Made<Value> {
  value: Value
  /** Nothing when the member had signed in before. */
  rewards: RewardRecord[]
}

/**
 * Signs in, and answers what that has brought; undefined when it was not made. When the answer is lost, the
 * service is asked what has become of it, so that the member still sees the reward.
 */
export function useSignIn<Value>({ record, read, isSigned, rewardsOf }: SignInTerms<Value>) {
  const isUnanswered = useRef(false)
  return async (send: (token: string) => Promise<Made<Value>>): Promise<RewardRecord[] | undefined> => {
    let brought: RewardRecord[] = []
    const isMade = await record.change(async (token) => {
      try {
        const { value, rewards } = await send(token)
        brought = isUnanswered.current ? rewardsOf(value) : rewards
        return value
      } catch (error) {
        isUnanswered.current = true
        const value = await read(token).catch(() => undefined)
        if (!value || !isSigned(value)) throw error
        brought = rewardsOf(value)
        return value
      }
    })
    if (!isMade) return
    isUnanswered.current = false
    return brought
  }
}
