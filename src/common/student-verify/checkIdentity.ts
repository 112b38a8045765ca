import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { mktApi } from '@/common/marketing/MktApi'
import { eventCenter, eventsByName } from '@/platform/events'
import type { PageInstance } from '@/platform/navigation/container'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { brandCode } from './brand'

/** What a verification has come to: null when the member has refused or stopped it. */
export type VerifyResult = { body?: VerifyBody | null; error?: string | number } | null

interface VerifyBody {
  error?: string
  /** The sheet is closed, but the member verifies in another app now. */
  isElsewhere?: boolean
  message?: string
  errorInfo?: unknown
  is_student?: boolean
  /** Of teachers a number. */
  isStudent?: boolean | number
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

export interface IdentityOptions {
  /** Answers at once; the sheet opens when the page fires its show event. */
  needClickConfirm?: boolean
  showCheckBusy?: boolean
  /** The page's campaign. */
  cid?: string
}

/** How a brand asks the members who are not verified. */
interface Asking {
  /** Fired to have the member asked. */
  showEvent: string
  /** Opens the sheet of the page on the screen; false when it has none. */
  open(): boolean
  identityOf(result: VerifyResult): IdentityResult
}

interface WaitingCheck {
  page: PageInstance | undefined
  showEvent: string
  /** Its page has an answer, and may still want the sheet. */
  isAnswered: boolean
}

/** What ends each check that waits for its sheet. */
const waiting = new Map<(result: VerifyResult) => void, WaitingCheck>()

/** Nobody will answer the checks of a page that is left. */
export function endChecksOf(page: PageInstance | undefined) {
  for (const [end, check] of waiting) if (check.page === page) end(null)
}

/** Asks the server who the member is, and then the member. Fails never. */
export async function checkIdentity(
  { needClickConfirm = false, showCheckBusy = true }: IdentityOptions,
  { showEvent, open, identityOf }: Asking,
): Promise<IdentityResult> {
  const { page } = getCurrentInstance()
  const ask = (token?: string) => mktApi.getStudentIdentity({ token, brand: brandCode() }, showCheckBusy)
  let reply: Awaited<ReturnType<typeof ask>>
  try {
    const answer = await ((await getToken()) ? asMember(ask) : ask())
    // Whether a member who gives up a login that is over has proved it, nobody can say.
    if (!answer) return { isStudent: false, studentVerifyInfo: null, errorInfo: 'rejectVerify' }
    reply = answer
  } catch (errorInfo) {
    return { isStudent: false, studentVerifyInfo: null, errorInfo }
  }
  if (String(reply.error) === '0' && reply.body) return { isStudent: true }

  return new Promise((resolve) => {
    const end = (result: VerifyResult) => {
      eventsByName.off(showEvent, show)
      eventCenter.off('STUDENT_VERIFY', end)
      waiting.delete(end)
      resolve(identityOf(result))
    }
    function show() {
      // Another page of the same campaign lies on this one, and answers for itself.
      if (getCurrentInstance().page !== page) return
      layoutService.hideLoading()
      eventCenter.off('STUDENT_VERIFY', end).on('STUDENT_VERIFY', end)
      if (!open()) end(null)
    }
    // The page has asked again: only its last check still opens the sheet.
    for (const [endBefore, before] of waiting)
      if (before.isAnswered && before.page === page && before.showEvent === showEvent) endBefore(null)
    eventsByName.on(showEvent, show)
    waiting.set(end, { page, showEvent, isAnswered: needClickConfirm })
    if (needClickConfirm) resolve({ isStudent: false, studentVerifyInfo: null })
    else if (getCurrentInstance().page === page) eventsByName.trigger(showEvent)
    // The member has gone on to another page meanwhile, and is not asked there.
    else end(null)
  })
}
