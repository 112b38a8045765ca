import type { ConfigPairs } from '@/common/base-core/env'
import { register } from '@/common/base-core/moduleRegistry'
import { updateDiner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/diner'
import { diner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'

let asked: Promise<unknown> | undefined

/** For services that know the customer as the table does. */
async function customGetUser() {
  // The first to ask may be quicker than the phone's answer about who is signed in.
  asked ??= updateDiner()
  await asked.catch((error) => console.warn('customGetUser', error))
  const { token = '', leaguerPhone = '', thirdId } = diner()
  return { token, phone: leaguerPhone, wxlapp: { openid: thirdId ?? '' }, zuid: thirdId }
}

export const CustomGetUser: Record<string, ConfigPairs> = { customGetUser: [['', customGetUser]] }

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigCustomGetUser', {
  default: CustomGetUser,
})
