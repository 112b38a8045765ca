import type { User } from '@/common/auth/users'
import { env } from '@/common/base-core/env'
import { tracker } from '@/common/tracking/tracker'
import type { OrderingUser } from './slice'

/** The phone's record of a user, with the member's own fields lifted to the top. */
export function userFormat(user?: User | null): OrderingUser {
  return user?.su ? { ...user, ...user.su, ticket: user.token } : { ...user }
}

/** Tells tracking who the customer is. */
export function setUserInfo({ userInfo, openId }: { userInfo: OrderingUser; openId: string }) {
  const { phone, cityName: city, userCode } = userInfo
  const { envName, businessName } = env.configs
  tracker.setUserInfo({ phone, city, env: envName, brand: businessName, openId, userCode })
}
