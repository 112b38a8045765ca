/*
 * Runs the chat app's student check and passes its code to the brand's server. The component keeps
 * the code from onAuth until the check closes, then either sends it through check or triggers
 * STUDENT_VERIFY with null. The server's reply goes to the toast, to the event's listeners and
 * last to onComplete.
 */
import { useRef } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { mktApi } from '@/common/marketing/MktApi'
import { miniPrograms } from '@/common/network/partnerApps'
import { brandCode } from '@/common/student-verify/brand'
import { StudentCheck } from '@/platform/components/identity/StudentCheck'
import { eventCenter } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import { launch } from '@/platform/host/launch'
import { type CompletionLogger, complete, tellCheck } from './outcome'

/** The brand whose members a mini-program has, by the mini-program's id. */
export const brandMap: Record<string, string | undefined> = Object.fromEntries(
  Object.entries(miniPrograms.weChatIds).map(([brand, id]) => [id, brand]),
)

async function check(authCode: string, onComplete?: CompletionLogger) {
  // A login code that fails becomes an empty string, and a host without IdentityService gives
  // undefined, which turns into an empty string below. The request therefore goes out in both
  // cases.
  const [user, jsCode] = await Promise.all([
    baseAuth.getUser(),
    hostModules.IdentityService?.loginCode().catch(() => ''),
  ])
  const reply = await mktApi.checkWxStudentStatus({
    jsCode: jsCode ?? '',
    token: user?.token ?? '',
    authCode,
    isQuickCheck: true,
    brand: brandMap[launch.miniProgram?.appId ?? ''] ?? brandCode(),
  })
  // Strictly true counts as verified; an absent body or field does not.
  const isStudent = reply.body?.is_student === true
  tellCheck(reply.error, isStudent)
  eventCenter.trigger('STUDENT_VERIFY', reply)
  await complete(onComplete, isStudent)
}

interface WeappStudentVerifyLegacyProps {
  show?: boolean
  onClose?: () => void
  onComplete?: CompletionLogger
}

/** The chat app's check of students, and what the brand's server makes of its answer. */
export function WeappStudentVerifyLegacy({
  show = false,
  onClose,
  onComplete,
}: WeappStudentVerifyLegacyProps) {
  // A ref, since nothing drawn depends on the code and onClose must read the latest one.
  const authCode = useRef('')
  return (
    <StudentCheck
      show={show}
      isQuick
      onAuth={({ detail }) => {
        authCode.current = detail.wx_studentcheck_code
      }}
      onReject={() => {
        authCode.current = ''
      }}
      onClose={() => {
        // Taken and emptied before anything else runs, so a later close without a new onAuth
        // cannot send the same code twice.
        const code = authCode.current
        authCode.current = ''
        onClose?.()
        if (code) void check(code, onComplete)
        // Refused, or left before it came to an answer: whoever waits must hear of it.
        else eventCenter.trigger('STUDENT_VERIFY', null)
      }}
    />
  )
}
