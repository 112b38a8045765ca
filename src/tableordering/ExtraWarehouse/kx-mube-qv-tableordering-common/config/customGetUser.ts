import type { ConfigPairs } from '@/common/base-core/env'
import { register } from '@/common/base-core/moduleRegistry'
import { knownDiner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/diner'

/** For services that know the customer as the table does. */
async function customGetUser() {
  const { token = '', leaguerPhone = '', thirdId } = await knownDiner()
  return { token, phone: leaguerPhone, wxlapp: { openid: thirdId ?? '' }, zuid: thirdId }
}

export const CustomGetUser: Record<string, ConfigPairs> = { customGetUser: [['', customGetUser]] }

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigCustomGetUser', {
  default: CustomGetUser,
})
