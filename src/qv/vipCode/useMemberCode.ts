import { useEffect, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { checkIsLogin } from '@/common/auth/baseAuth'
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
      // Who has given up the login is not asked for it anew on the way back.
      if (state === 'guest' && !(await checkIsLogin())) return
      setState('waiting')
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
        if (isWanted) setState('failed')
      }
    }
    /** The next code is asked for a little before this one is over, which then goes, whatever has come of that. */
    function tick(until: number, asksAt?: number) {
      const present = Date.now()
      setNow(present)
      const isDue = asksAt !== undefined && present >= asksAt
      if (isDue) void renew()
      if (present >= until) return setShown(undefined)
      timer = setTimeout(() => tick(until, isDue ? undefined : asksAt), 1000)
    }
    // Back from another page, or from a failure.
    if (shown) tick(shown.until)
    void renew()
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [isSeen, attempt])

  const secondsLeft = shown ? Math.max(0, Math.ceil((shown.until - now) / 1000)) : 0
  function retry() {
    setState('waiting')
    setAttempt((count) => count + 1)
  }
  return { code: shown?.code, secondsLeft, state, retry }
}
