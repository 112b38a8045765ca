import { knownDiner } from '@table/state/global/diner'
import { baseAuth } from '@/common/auth/baseAuth'
import type { ConfigPairs } from '@/common/base-core/env'
import { register } from '@/common/base-core/moduleRegistry'

/** For services that know the customer as the table does; it follows a login only later, so the phone is asked. */
async function customGetUser() {
  const [user, { thirdId }] = await Promise.all([baseAuth.getUser(), knownDiner()])
  const phone = user?.su?.phone ?? user?.phone ?? ''
  return { token: user?.token ?? '', phone, wxlapp: { openid: thirdId ?? '' }, zuid: thirdId }
}

export const CustomGetUser: Record<string, ConfigPairs> = { customGetUser: [['', customGetUser]] }

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigCustomGetUser', {
  default: CustomGetUser,
})
