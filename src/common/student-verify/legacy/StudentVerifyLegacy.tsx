/*
 * Ties the legacy views to `verifyComponentShow` in the store. `getStudentIdentityLegacy` sets
 * that value, this component turns it into `show` for the view of the current platform, and the
 * view's `onClose` sets it back to false. The mini-program views get `onComplete`; the app's sheet
 * gets the legacy question instead.
 */
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { CompletionLogger } from '@/common/student-verify/miniProgram/outcome'
import { WeappStudentVerifyLegacy } from '@/common/student-verify/miniProgram/WeappStudentVerifyLegacy'
import type { StudentVerifyProps } from '@/common/student-verify/props'
import { launch } from '@/platform/host/launch'
import { AlipayStudentVerifyLegacy } from './AlipayStudentVerifyLegacy'
import { getStudentIdentityLegacy } from './getStudentIdentityLegacy'
import { RnStudentVerifyLegacy } from './RnStudentVerifyLegacy'
import { setSingleValue } from './state'

/**
 * There is one value for all pages, so this closes whichever sheet it had opened.
 */
const close = () => store.dispatch(setSingleValue({ key: 'verifyComponentShow', value: false }))

interface StudentVerifyLegacyProps extends StudentVerifyProps {
  onComplete: CompletionLogger
}

/** The verification of the other brands: the store says whose sheet is open. */
export function StudentVerifyLegacy({ cid, onComplete, ...options }: StudentVerifyLegacyProps) {
  const wanted = useAppSelector((state) => state.studentVerify.verifyComponentShow)
  // With "7" stored, only a page whose `cid` is "7" shows its sheet. A question without a `cid`
  // stores true, which any mounted page follows.
  const show = wanted === true || (wanted !== false && wanted === cid)
  const element = { ...options, show, onClose: close, onComplete }
  switch (launch.miniProgram?.platform) {
    case 'weapp':
      return <WeappStudentVerifyLegacy {...element} />
    case 'alipay':
      return <AlipayStudentVerifyLegacy {...element} />
    default:
      return (
        <RnStudentVerifyLegacy
          {...options}
          pageCid={cid}
          show={show}
          onClose={close}
          getStudentIdentity={getStudentIdentityLegacy}
        />
      )
  }
}
