import type { HostUser } from '@/platform/host/contract'
import { extractUserInfo } from '@/qv/newOrderList/service/identity'
import { orderListState } from './slice'

/** A member's login is renewed now and then. */
const idOf = (user?: HostUser) => user?.su?.userCode ?? user?.token

/** Whether the orders on the screen are of a member who was signed in before whoever it is now. */
export async function isOfAnother(): Promise<boolean> {
  const { userInfo } = orderListState()
  if (!userInfo?.token) return false
  const user = await extractUserInfo().catch(() => userInfo)
  return idOf(user) !== idOf(userInfo)
}
