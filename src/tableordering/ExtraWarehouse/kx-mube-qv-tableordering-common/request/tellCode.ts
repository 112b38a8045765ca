import { followLogin } from '@table/state/global/diner'
import { diner, tableGlobal } from '@table/state/global/slice'
import { hideConfirm, tell } from '@table/utils/dialogs'
import { CODE } from '@table/wire/codes'
import type { TableReply } from '@table/wire/reply'
import { signIn } from '@/common/auth/asMember'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'

async function signInAnew() {
  if (!(await signIn())) await followLogin()
}

/** What was refused meanwhile needs no other login. */
appLifecycleHub.onLoginSuccess(() => {
  for (const each of tableGlobal().confirms) if (each.frontCode === CODE.LOGIN_OVER) hideConfirm(each)
})

/** Tells of a refusal in a dialog. One for a login that is over leads to the next; a guest has had none. */
export function tellCode({ code, message = '', traceId }: TableReply, text?: string) {
  const isLogin = code === CODE.LOGIN_OVER
  const isGuest = isLogin && !diner().token
  tell((isGuest && message) || (text ?? message), {
    frontCode: code,
    ptTraceId: traceId,
    ...(isLogin &&
      (isGuest ? { text: '去登录', onClick: () => signIn() } : { text: '重新登录', onClick: signInAnew })),
  })
}
