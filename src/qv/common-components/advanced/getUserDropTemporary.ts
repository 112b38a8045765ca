import { baseAuth } from '@/common/auth/baseAuth'

const isTemporary = ({ muid, su }: { muid?: unknown; su?: { userType?: unknown } | null }) =>
  String(muid).startsWith('T') || String(su?.userType).startsWith('3')

/** The signed-in user. A temporary one is signed out, and counts as nobody. */
export async function getUserDropTemporary() {
  const user = await baseAuth.getUser()
  if (!user || !isTemporary(user)) return user
  await baseAuth.logout()
  return null
}
