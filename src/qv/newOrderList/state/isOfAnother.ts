import { extractUserInfo } from '@/qv/newOrderList/service/identity'
import { orderListState } from './slice'

/** Whether the orders on the screen are of a member who was signed in before whoever it is now. */
export async function isOfAnother(): Promise<boolean> {
  const { userInfo } = orderListState()
  if (!userInfo?.token) return false
  const user = await extractUserInfo().catch(() => userInfo)
  return user?.token !== userInfo.token
}
