import { store } from '@/common/base-core/store/store'
import {
  checkIdentity,
  type IdentityOptions,
  type IdentityResult,
} from '@/common/student-verify/checkIdentity'
import { setSingleValue } from './state'

/** The same question with the older sheet, which tells nothing of students by itself. */
export const getStudentIdentityLegacy = (options: IdentityOptions = {}): Promise<IdentityResult> =>
  checkIdentity(options, {
    showEvent: 'SHOW_STUDENT_VERIFY',
    open() {
      store.dispatch(setSingleValue({ key: 'verifyComponentShow', value: options.cid || true }))
      return true
    },
    identityOf: (result) => ({ isStudent: false, studentVerifyInfo: result?.body ?? null }),
  })
