import { useDidReturn } from '@/platform/navigation/PageContext'
import { checkIsLogin } from './baseAuth'

/** Runs whenever a member comes back to the page. A guest has given up the login there, and is not asked for it anew. */
export const useMemberReturn = (onReturn: () => unknown) =>
  useDidReturn(async () => {
    if (await checkIsLogin()) onReturn()
  })
