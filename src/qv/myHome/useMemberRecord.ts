import { useCallback, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { type Answer, useAnswer } from '@/common/base-core/hooks/useAnswer'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useOtherCustomer } from './useOtherCustomer'

export interface MemberRecord<Value> extends Answer<Value> {
  /** Sends a change whose answer is the new record; tells whether it was made. */
  change(send: (token: string) => Promise<Value>): Promise<boolean | undefined>
}

/**
 * A record of the member's own, who is asked to sign in for it; without a member there is no value. `ask`
 * stays the same function.
 */
export function useMemberRecord<Value>(ask: (token: string) => Promise<Value>): MemberRecord<Value> {
  // Two customers' answers may be equal, so each has a record of its own.
  const load = useCallback(async () => ({ value: await asMember(ask) }), [ask])
  const { state, value: loaded, retry } = useAnswer(load)
  const [changed, setChanged] = useState<{ from?: object; to: Value }>()
  /** What was loaded for another customer. */
  const [former, setFormer] = useState<object>()
  const current = changed && changed.from === loaded ? changed.to : loaded?.value
  const value = loaded === former ? undefined : current
  useOtherCustomer((user) => {
    setFormer(loaded)
    if (user) retry()
  })

  const change = useOneAtATime(async (send: (token: string) => Promise<Value>) => {
    try {
      const next = await asMember(send)
      if (next === undefined) return false
      setChanged({ from: loaded, to: next })
      return true
    } catch {
      // The request has told why.
      return false
    }
  })
  return { state, value, retry, change }
}
