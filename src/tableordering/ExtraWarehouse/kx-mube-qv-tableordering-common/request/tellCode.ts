import { baseAuth } from '@/common/auth/baseAuth'
import { diner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { tell } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type { TableReply } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/reply'

async function signInAnew() {
  await baseAuth.logout()
  await baseAuth.login()
}

/** Tells of a refusal in a dialog. One for a login that is over leads to the next; a guest has had none. */
export function tellCode({ code, message = '', traceId }: TableReply, text?: string) {
  const isLogin = code === CODE.LOGIN_OVER
  const isGuest = isLogin && !diner().token
  tell((isGuest && message) || (text ?? message), {
    frontCode: code,
    ptTraceId: traceId,
    ...(isLogin &&
      (isGuest
        ? { text: '去登录', onClick: () => baseAuth.login() }
        : { text: '重新登录', onClick: signInAnew })),
  })
}
