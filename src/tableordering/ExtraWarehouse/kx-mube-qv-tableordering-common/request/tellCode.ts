import { baseAuth } from '@/common/auth/baseAuth'
import { tell } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type { TableReply } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/reply'

async function signInAnew() {
  await baseAuth.logout()
  await baseAuth.login()
}

/** Tells of a refusal in a dialog. One for a login that is over leads to the next. */
export function tellCode({ code, message = '', traceId }: TableReply, text?: string) {
  const isLogin = code === CODE.LOGIN_OVER
  tell(text ?? message, {
    frontCode: code,
    ptTraceId: traceId,
    ...(isLogin && { text: '重新登录', onClick: signInAnew }),
  })
}
