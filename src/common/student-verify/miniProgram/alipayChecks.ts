/*
 * Checks students and teachers of the payment app's mini-program with the brand's server. Students
 * start at verifyStudent, which asks the element for their enrolment first; teachers arrive at
 * checkTeacher with a credential in hand. Both paths end alike: toast, STUDENT_VERIFY event, then
 * onComplete.
 */
import { baseAuth } from '@/common/auth/baseAuth'
import { mktApi } from '@/common/marketing/MktApi'
import { md5 } from '@/common/network/crypto'
import { brandCode } from '@/common/student-verify/brand'
import type { StudentCertificationHandle } from '@/platform/components/identity/StudentCertification'
import { eventCenter } from '@/platform/events'
import { type CompletionLogger, complete, tellCheck } from './outcome'

const getToken = async () => (await baseAuth.getUser())?.token

/** Has the payment app ask for the member's enrolment, and the brand's server check the answer. */
export async function verifyStudent(
  element: StudentCertificationHandle,
  appId: string,
  onComplete?: CompletionLogger,
) {
  // An element that fails has no answer either.
  const { success, studentInfo } = await element
    .getNewStudentInfo()
    .catch((): Awaited<ReturnType<typeof element.getNewStudentInfo>> => ({ success: false }))
  const { collegeOnlineTag, appAuthCode, bizToken } = studentInfo ?? {}
  // Tag '1' goes on to the server. Tag '0' from a successful answer reports a finished check with
  // false; a failed element or another tag reports no completion. All of these except '1' trigger
  // null, so that listeners are not left waiting.
  if (!success || collegeOnlineTag !== '1') {
    if (success && collegeOnlineTag === '0') void complete(onComplete, false)
    eventCenter.trigger('STUDENT_VERIFY', null)
    return
  }
  // Not awaited: verifyStudent resolves once the payment app has answered, before the server has.
  void checkStudent({ ac: appAuthCode, bizToken }, appId, onComplete)
}

async function checkStudent(
  proof: { ac?: string; bizToken?: string },
  appId: string,
  onComplete?: CompletionLogger,
) {
  const reply = await mktApi.checkZfbStudentStatus({
    ...proof,
    md5appid: md5(appId),
    token: await getToken(),
    brand: brandCode(),
  })
  const isStudent = Boolean(reply.body?.isStudent)
  tellCheck(reply.error, isStudent)
  eventCenter.trigger('STUDENT_VERIFY', reply)
  await complete(onComplete, isStudent)
}

/** Has the brand's server check the credential that a teacher has presented. */
export async function checkTeacher(bizToken: string, appId: string, onComplete?: CompletionLogger) {
  const { error, body } = await mktApi.checkZfbTeacherStatus({
    bizToken,
    md5appId: md5(appId),
    token: await getToken(),
    brand: brandCode(),
  })
  const isTeacher = body?.isTeacher === 1
  tellCheck(error, isTeacher)
  // Listeners of this event read isStudent, so the teacher's result travels under that name, as
  // the server sent it.
  eventCenter.trigger('STUDENT_VERIFY', { error, body: { isStudent: body?.isTeacher } })
  await complete(onComplete, isTeacher)
}
