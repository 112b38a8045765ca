import { useEffect, useState } from 'react'
import { eventCenter, useEvent } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { VERIFY_RESULT } from './constants'
import { refreshMember } from './membership'
import { onTdEvent } from './tracking'

/**
 * Keeps up with what the member has proved to be, also somewhere else: in a mini-program, on another phone.
 * A coupon that waits for it goes on then.
 */
export function useVerifyType(cid: string) {
  const isSeen = usePageVisible()
  const [questions] = useState(newestOnly)
  async function setVerifyType() {
    const isNewest = questions.ask()
    const standing = cid ? await refreshMember(cid) : undefined
    const type = standing?.verifyInfo?.type
    // Only the newest answer is on the page, with the coupons that were claimed elsewhere.
    if (type && isNewest()) eventCenter.trigger('KEY_CONTINUE_COUPON', type)
    return type
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever the page is shown
  useEffect(() => {
    if (isSeen) void setVerifyType()
  }, [isSeen, cid])
  useEvent('RN_REFRESH_VERIFY_INFO', () => {
    if (isSeen) void setVerifyType()
  })
  useEvent('STUDENT_VERIFY', async () => {
    if (!isSeen) return
    const type = await setVerifyType()
    onTdEvent('verifyResult', { cid, result: type ? VERIFY_RESULT.SUCCESS : VERIFY_RESULT.FAIL })
  })
}
