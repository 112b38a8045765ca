import { useCallback, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { type Answer, useAnswer } from '@/common/base-core/hooks/useAnswer'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { oru } from '@/common/base-core/oru'
import { trueTime } from '@/common/base-core/utilities/clock'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { sureOf } from '@/common/network/sureOf'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useOtherCustomer } from './useOtherCustomer'

export interface MemberRecord<Value> extends Answer<Value> {
  /**
   * Quietly sends a change whose answer is the new record, and tells whether it was made. When the answer is lost, the
   * record as it is now does. A customer whose change was not made has been told why.
   */
  change(
    send: (token: string) => Promise<Value>,
    isMade: (now: Value) => boolean,
  ): Promise<boolean | undefined>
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

  const show = (next: Value) => setChanged({ from: loaded, to: next })
  /** While it is not known whether a change was made, the record is read anew. */
  const [nextLook, setNextLook] = useState<number>()
  const [looks] = useState(newestOnly)
  const lookSoon = () => setNextLook(trueTime() + 3000)
  useWhenDue(nextLook, async () => {
    const isNewest = looks.ask()
    try {
      const now = await asMember(ask)
      if (isNewest() && now !== undefined) show(now)
    } catch {
      if (isNewest()) lookSoon()
    }
  })
  const change: MemberRecord<Value>['change'] = useOneAtATime(async (send, isMade) => {
    looks.forget()
    setNextLook(undefined)
    let isKnown = true
    async function look() {
      isKnown = false
      const now = await asMember(ask)
      isKnown = true
      if (now !== undefined) show(now)
      return now !== undefined && isMade(now) ? now : undefined
    }
    try {
      const next = await sureOf(() => asMember(send), look)
      if (next !== undefined) show(next)
      return next !== undefined
    } catch (error) {
      if (isKnown) showErrorMsg(error as object)
      else {
        oru.showToast('没有收到结果，请稍后再看')
        lookSoon()
      }
      return false
    }
  })
  return { state, value, retry, change }
}
