import { useEffect, useState } from 'react'
import { useThrottle } from '@/common/base-components/buttons'
import type { IdentityResult } from '@/common/student-verify/checkIdentity'
import { getStudentIdentity } from '@/common/student-verify/getStudentIdentity'
import { eventCenter, useEvent } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'

type Check = (options: { cid?: string }) => Promise<IdentityResult | undefined>

/**
 * Asks for the identity again when the member is back from the chat app; who is still not verified finds the
 * sheet open then. Answers with what says that the member has left.
 */
export function useReturn(pageCid = '', check: Check = getStudentIdentity) {
  const [visit, setVisit] = useState<'out' | 'back'>()
  const visible = usePageVisible()

  const checkAgain = useThrottle(async () => {
    const result = await check({ cid: pageCid })
    if (!result?.isStudent || result.studentVerifyInfo) return
    setVisit(undefined)
    // Whoever waits for the verification on this page can go on.
    eventCenter.trigger('STUDENT_VERIFY', { error: '0', body: { isStudent: true } })
  }, 1000)

  useEvent('RN_REFRESH_VERIFY_INFO', () => setVisit((before) => before && 'back'))
  // The sheet opens only on a page that can be seen.
  useEffect(() => {
    if (visit !== 'back' || !visible) return
    setVisit('out')
    void checkAgain()
  }, [visit, visible, checkAgain])

  return () => setVisit('out')
}
