import { useRef } from 'react'
import { isLost } from '@/common/network/sureOf'
import type { MemberRecord } from '@/qv/myHome/useMemberRecord'
import type { RewardRecord } from './wire'

interface SignInTerms<Value> {
  record: MemberRecord<Value>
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
 * Signs in, and answers what that has brought; undefined when it was not made. After a lost answer the member still
 * sees the reward.
 */
export function useSignIn<Value>({ record, isSigned, rewardsOf }: SignInTerms<Value>) {
  const isUnanswered = useRef(false)
  return async (send: (token: string) => Promise<Made<Value>>): Promise<RewardRecord[] | undefined> => {
    let brought: RewardRecord[] = []
    async function signIn(token: string) {
      try {
        const { value, rewards } = await send(token)
        brought = isUnanswered.current ? rewardsOf(value) : rewards
        return value
      } catch (error) {
        isUnanswered.current ||= isLost(error)
        throw error
      }
    }
    const isMade = await record.change(signIn, (now) => {
      brought = rewardsOf(now)
      return isSigned(now)
    })
    if (!isMade) return
    isUnanswered.current = false
    return brought
  }
}
