/*
 * Picks the verification view of a page: the legacy one for other brands, otherwise one by
 * mini-program platform, with the app's sheet as the default. The legacy and mini-program views
 * receive `onComplete`, which reports an outcome to both trackers. When the page is left, the
 * checks still waiting on it are ended.
 */
import { useEffect } from 'react'
import { tdTracker } from '@/common/tracking/tdTracker'
import { tracker } from '@/common/tracking/tracker'
import { launch } from '@/platform/host/launch'
import { usePage } from '@/platform/navigation/PageContext'
import { isOwnBrand } from './brand'
import { endChecksOf } from './checkIdentity'
import { StudentVerifyLegacy } from './legacy/StudentVerifyLegacy'
import { AlipayStudentVerify } from './miniProgram/AlipayStudentVerify'
import type { CompletionLogger } from './miniProgram/outcome'
import { WeappStudentVerify } from './miniProgram/WeappStudentVerify'
import type { StudentVerifyProps } from './props'
import { RnStudentVerify } from './sheet/RnStudentVerify'

/** How members prove to be students or teachers. A page mounts it once, and `getStudentIdentity` opens it. */
export function StudentVerify({ cid = '', ...options }: StudentVerifyProps) {
  const page = usePage()
  // Only the cleanup does anything: on unmount, or when `page` changes, it ends that page's
  // waiting checks with null, so that their callers are not left pending.
  useEffect(() => () => endChecksOf(page), [page])

  const onComplete: CompletionLogger = (verified, usercode, openid, channel) => {
    const { source, storeCode } = options
    const ext = {
      result: verified ? 'success' : 'fail',
      usercode,
      openid,
      channel,
      ...(source && { source }),
      ...(storeCode && { storeCode }),
    }
    tdTracker.onEvent('student_verify', '', ext)
    tracker.adClickedWithObject({ id: 'default', positionId: 'student_verify', ext })
  }

  if (!isOwnBrand()) return <StudentVerifyLegacy {...options} cid={cid} onComplete={onComplete} />
  switch (launch.miniProgram?.platform) {
    case 'weapp':
      return <WeappStudentVerify {...options} pageCid={cid} onComplete={onComplete} />
    case 'alipay':
      return <AlipayStudentVerify {...options} pageCid={cid} onComplete={onComplete} />
    default:
      // The app's sheet gets no `onComplete`, so this component reports nothing for it.
      return <RnStudentVerify {...options} pageCid={cid} />
  }
}
