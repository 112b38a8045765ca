import { PORTAL_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { SALE_MODE, type SaleMode } from '@/qv/ordering/wire/codes'

/** Turns the flow into delivery or carry-out, under that way's ordinary portal unless another is named. */
export function setSaleMode(saleMode: SaleMode, portalType?: string) {
  const ordinary = saleMode === SALE_MODE.DELIVERY ? PORTAL_TYPE.DELIVERY : PORTAL_TYPE.TAKEOUT
  DataControl.setValues('saleMode', saleMode)
  DataControl.setValues('portalType', portalType || ordinary)
}
