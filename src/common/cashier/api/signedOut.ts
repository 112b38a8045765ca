import type { ApiError } from '@/common/network/types'

/** The customer has given up the login that was needed. It ends what was begun, and there is nothing to tell. */
export const signedOut: ApiError = { code: '521904', desc: '请登录后再支付' }

/** For questions whose other failures count as no answer. */
export function passSignedOut(error: unknown): undefined {
  if (error === signedOut) throw error
}
