/*
 * Renders the certification element and, half a second after `show` turns true, puts the question
 * to it through `verifyStudent`. The outcome goes to `onComplete`, and `onClose` follows once the
 * question has resolved.
 */
import { useEffect, useRef } from 'react'
import { miniPrograms } from '@/common/network/partnerApps'
import type { AlipayVerifyProps } from '@/common/student-verify/miniProgram/AlipayStudentVerify'
import { verifyStudent } from '@/common/student-verify/miniProgram/alipayChecks'
import {
  StudentCertification,
  type StudentCertificationHandle,
} from '@/platform/components/identity/StudentCertification'
import { useLatest } from '@/platform/useLatest'

interface AlipayStudentVerifyLegacyProps
  extends Pick<AlipayVerifyProps, 'alipayAppId' | 'alipayLink' | 'alipayCartiName' | 'onComplete'> {
  show?: boolean
  onClose?: () => void
}

/** The payment app needs a moment until its element can be asked. */
const settling = 500

/** For the other brands: the payment app's question alone, as soon as it is wanted. */
export function AlipayStudentVerifyLegacy({ show, ...props }: AlipayStudentVerifyLegacyProps) {
  const { alipayAppId = miniPrograms.alipayId, alipayLink, alipayCartiName } = props
  const student = useRef<StudentCertificationHandle>(null)
  // Callbacks are read when they are needed. As dependencies of the effect, their new identities
  // on a render would restart the timer.
  const latest = useLatest(props)
  useEffect(() => {
    if (!show) return
    const timer = setTimeout(async () => {
      // Without an element there is nothing to ask, and the view just closes.
      if (student.current) await verifyStudent(student.current, alipayAppId, latest.current.onComplete)
      latest.current.onClose?.()
    }, settling)
    // Hiding within the half second cancels the question; one that has begun runs on.
    return () => clearTimeout(timer)
  }, [show, alipayAppId])
  return <StudentCertification ref={student} appId={alipayAppId} name={alipayCartiName} link={alipayLink} />
}
