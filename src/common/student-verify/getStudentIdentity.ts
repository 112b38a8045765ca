import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { mktApi } from '@/common/marketing/MktApi'
import { eventCenter, eventsByName } from '@/platform/events'

/** What a verification has come to: null when the member has refused or stopped it. */
export type VerifyResult = { body?: VerifyBody | null; error?: string | number } | null

export interface VerifyBody {
  error?: string
  message?: string
  errorInfo?: unknown
  is_student?: boolean
  isStudent?: boolean
}

declare module '@/platform/events' {
  interface AppEvents {
    STUDENT_VERIFY: [result: VerifyResult]
  }
}

export interface IdentityResult {
  isStudent: boolean
  studentVerifyInfo?: VerifyBody | null
  /** "rejectVerify" when the member has declined, or why the question failed. */
  errorInfo?: unknown
}

interface IdentityOptions {
  /** Answers at once; the sheet opens when the page fires its show event. */
  needClickConfirm?: boolean
  showCheckBusy?: boolean
  /** The page's campaign. */
  cid?: string
}

/** Fired to open the verification of a page that has asked for the identity. */
export const showEventOf = (cid = '') => (cid ? `SHOW_STUDENT_VERIFY_${cid}` : 'SHOW_STUDENT_VERIFY')
/** Opens the sheet that stands on the campaign's page. */
export const sheetEventOf = (cid = '') => `STUDENT_VERIFY_POPUP_SHOW_${cid}`

function identityOf(result: VerifyResult): IdentityResult {
  const body = result?.body ?? null
  if (body?.error === 'rejectVerify') return { isStudent: false, errorInfo: 'rejectVerify' }
  return { isStudent: body?.message === 'emailVerifySuccess', studentVerifyInfo: body }
}

/**
 * Whether the signed-in member is a verified student. Who is not is led through the verification of the page,
 * whose outcome is then the answer. Fails never.
 */
export async function getStudentIdentity({
  needClickConfirm = false,
  showCheckBusy = true,
  cid = '',
}: IdentityOptions = {}): Promise<IdentityResult> {
  const showEvent = showEventOf(cid)
  let reply: Awaited<ReturnType<typeof mktApi.getStudentIdentity>>
  try {
    const token = (await baseAuth.getUser())?.token
    const brand = env.configs.businessName.toUpperCase()
    reply = await mktApi.getStudentIdentity({ token, brand }, showCheckBusy)
  } catch (errorInfo) {
    return { isStudent: false, studentVerifyInfo: null, errorInfo }
  }
  if (String(reply.error) === '0' && reply.body) return { isStudent: true }

  return new Promise((resolve) => {
    const end = (result: VerifyResult) => {
      eventsByName.off(showEvent, show)
      eventCenter.off('STUDENT_VERIFY', end)
      resolve(identityOf(result))
    }
    function show() {
      layoutService.hideLoading()
      eventCenter.off('STUDENT_VERIFY', end).on('STUDENT_VERIFY', end)
      eventsByName.trigger(sheetEventOf(cid))
    }
    eventsByName.on(showEvent, show)
    if (needClickConfirm) resolve({ isStudent: false, studentVerifyInfo: null })
    else eventsByName.trigger(showEvent)
  })
}
