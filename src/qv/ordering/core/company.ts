import type { CreateCartParams } from '@/qv/ordering/wire/cart'
import { STATE_KEYS } from './constants'
import { DataControl } from './DataControl'

/** What makes a cart the company's; nothing for a private one. */
export function companyFields(): Pick<CreateCartParams, 'enterpresCode' | 'enterpresAddrId'> | undefined {
  const last = DataControl.isEnterprise() && DataControl.getValue(STATE_KEYS.ENTERPRISE_CREATE_CART_PARAMS)
  return last ? { enterpresCode: last.enterpresCode, enterpresAddrId: last.enterpresAddrId } : undefined
}

/** Where a company's order goes. It stands in no customer's address book. */
export const getEntAddress = () => DataControl.getValue(STATE_KEYS.CURRENT_ADDRESS_FOR_ENTERPRISE_CREATE)

/** The company that is ordered for. */
export const getEntInfo = () => DataControl.getValue(STATE_KEYS.ENTERPRISE_SELECTED_INFO) ?? {}

export const COMPANY_HOME = '@/qv/enterprise/home/index'
