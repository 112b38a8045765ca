import { baseAuth } from '@/common/auth/baseAuth'

/** The phone of the signed-in account, to which its codes are sent. */
export async function accountPhone(): Promise<string> {
  const user = await baseAuth.getUser()
  return user?.su?.phone ?? user?.phone ?? ''
}
