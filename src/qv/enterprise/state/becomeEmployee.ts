import { isLoginOverCode } from '@/common/auth/loginOver'
import type { BindRequest } from '@/qv/enterprise/api/wire'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { bindActions } from './actions'

/**
 * Joins the customer to a company, and finds who delivers there. Who is neither joined nor refused may try again:
 * there was no answer, or a guest has given up the login. What the service says is for a refusal.
 */
export async function becomeEmployee(request: Omit<BindRequest, 'loginPhone'>) {
  const { enterpriseCode } = request
  const loginPhone = initialData().userInfo?.phone
  const { code, message, msg } = await bindActions.bindEnterprise({ ...request, loginPhone })
  // The answer may be lost of something that has been done.
  const isJoined =
    code === 0 ||
    (code === undefined &&
      (await bindActions.doAuthUserForEnterprise()).selectEnterprise?.enterpriseCode === enterpriseCode)
  if (isJoined) await bindActions.setEnterpriseNearestStore()
  const isGuest = isLoginOverCode(code)
  return {
    isJoined,
    isGuest,
    isRefused: !isJoined && !isGuest && code !== undefined,
    message: message ?? msg,
  }
}
