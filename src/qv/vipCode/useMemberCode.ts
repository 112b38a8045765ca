import { useEffect, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { apiGeneral } from '@/common/network/apiGeneral'
import { usePageVisible } from '@/platform/navigation/PageContext'

interface ShownCode {
  code: string
  /** In milliseconds. */
  until: number
}

/** The code of the member, renewed when its time is over; one that is over is no longer there. */
export function useMemberCode() {
  const isSeen = usePageVisible()
  const [shown, setShown] = useState<ShownCode>()
  const [state, setState] = useState<'waiting' | 'there' | 'failed' | 'guest'>('waiting')
  const [attempt, setAttempt] = useState(0)
  const [now, setNow] = useState(Date.now)

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks anew
  useEffect(() => {
    if (!isSeen) return
    let isWanted = true
    let timer: ReturnType<typeof setTimeout>

    async function renew() {
      try {
        const reply = await asMember((token) => apiGeneral.membercode(token))
        if (!isWanted) return
        if (!reply) {
          setShown(undefined)
          return setState('guest')
        }
        const { code, validSeconds = 60 } = reply.data
        const until = Date.now() + validSeconds * 1000
        setShown({ code, until })
        setState('there')
        clearTimeout(timer)
        tick(until, until - Math.min(5000, validSeconds * 250))
      } catch (error) {
        console.warn('The member code could not be had.', error)
        if (!isWanted) return
        clearTimeout(timer)
        setShown(undefined)
        setState('failed')
      }
    }
    /** The next code is asked for a little before this one is over, which then goes, however slow the answer is. */
    function tick(until: number, asksAt?: number) {
      const present = Date.now()
      setNow(present)
      if (present >= until) {
        setShown(undefined)
        return setState('waiting')
      }
      const isDue = asksAt !== undefined && present >= asksAt
      if (isDue) void renew()
      timer = setTimeout(() => tick(until, isDue ? undefined : asksAt), 1000)
    }
    // Back from another page, or from a failure.
    setShown((last) => (last && last.until > Date.now() ? last : undefined))
    setState('waiting')
    void renew()
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [isSeen, attempt])

  const secondsLeft = shown ? Math.max(0, Math.ceil((shown.until - now) / 1000)) : 0
  return { code: shown?.code, secondsLeft, state, retry: () => setAttempt((count) => count + 1) }
}
