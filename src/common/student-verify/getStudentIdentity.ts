import { eventsByName } from '@/platform/events'
import { isOwnBrand } from './brand'
import { checkIdentity, type IdentityOptions, type IdentityResult, type VerifyResult } from './checkIdentity'
import { getStudentIdentityLegacy } from './legacy/getStudentIdentityLegacy'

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
export function getStudentIdentity(options: IdentityOptions = {}): Promise<IdentityResult> {
  if (!isOwnBrand()) return getStudentIdentityLegacy(options)
  const sheetEvent = sheetEventOf(options.cid)
  return checkIdentity(options, {
    showEvent: showEventOf(options.cid),
    open() {
      const isThere = eventsByName.isHeard(sheetEvent)
      eventsByName.trigger(sheetEvent)
      return isThere
    },
    identityOf,
  })
}
