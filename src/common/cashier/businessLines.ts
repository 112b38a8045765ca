import type { PayLine } from './params'

/** What the cashier has to know of a business line (`businessApp`). */
interface BusinessLine {
  sysChannel: string
  brand: string
  /** Where the line's stored value, meal allowance or points are kept. */
  balanceChannel?: string
  /** For the order's detail page: "0" delivery, "1" carry-out, "2" at the table. */
  detailType?: string
  /** How the order service says that such an order is paid; "none" when it is not asked. */
  status: 'delivery' | 'takeout' | 'dineIn' | 'none'
  /** The container that the payment is made from. */
  portalType: string
}

type Known = Pick<BusinessLine, 'sysChannel' | 'status'> & Partial<BusinessLine>

const delivery = { brand: 'QVHS', balanceChannel: 'EQVHSPAY' }
const takeout = { brand: 'QVDI_CO', status: 'takeout' } as const
const benefits = { balanceChannel: 'GATPAY', portalType: 'BBXAPP' }
const partnerPage = { ...takeout, balanceChannel: 'EZDKPAY', portalType: 'CHH5' }

const lines: Record<string, Known | undefined> = {
  QVHS: { ...delivery, sysChannel: 'delivery', detailType: '0', status: 'delivery' },
  QVDI_CO: { ...takeout, sysChannel: 'takeout', balanceChannel: 'EQVHSPAY', detailType: '1' },
  QVDI: { sysChannel: 'digital', balanceChannel: 'EQVHSPAY', detailType: '2', status: 'dineIn' },
  QV_NR: { ...delivery, sysChannel: 'qvnr', detailType: '0', status: 'delivery' },
  QVHS_CH: { ...delivery, ...benefits, sysChannel: 'qvhs_ch', detailType: '0', status: 'delivery' },
  QVDI_CO_CH: { ...takeout, ...benefits, sysChannel: 'qvdi_co_ch', detailType: '1' },
  QV_ENTERPRISE: { ...delivery, sysChannel: 'qv_enterprise', balanceChannel: 'CBPAY', status: 'delivery' },
  QV_MALL: { ...delivery, sysChannel: 'qv_mall', status: 'none' },
  QVHS_RES: { ...delivery, sysChannel: 'qv_res', status: 'none' },
  QVDI_CO_RES: { ...delivery, sysChannel: 'qvdi_co_res', status: 'none' },
  WLM_QVHS: { ...delivery, sysChannel: 'wlm_delivery', status: 'delivery' },
  QVDI_CO_H5: { ...takeout, sysChannel: 'qvdi_co_h5', portalType: 'JDAPP' },
  QVDI_CO_MTCHH5: { ...partnerPage, sysChannel: 'qvdi_co_mtchh5' },
  QVDI_CO_ELMCHH5: { ...partnerPage, sysChannel: 'qvdi_co_elmchh5' },
}

export function businessLine(businessApp: string): BusinessLine {
  return { sysChannel: '', brand: '', status: 'none', portalType: 'APP', ...lines[businessApp.toUpperCase()] }
}

export const isQVDI = (businessApp: string) => businessApp === 'QVDI'

/** The order came through a benefits platform, and is paid with its points first. */
export const isBFH = (businessApp: string) => businessLine(businessApp).balanceChannel === 'GATPAY'

/** What an order lists as paid, by the customer's name for it. With it the cashier opens with the rest at once. */
export function paidLine(businessApp: string, name = '', payAmount?: number): PayLine {
  const { balanceChannel } = businessLine(businessApp)
  const isBalance = balanceChannel === 'CBPAY' && !name.includes('餐补')
  const channel = name.includes('美食卡') ? 'EGIFTPAY' : isBalance ? 'EQVHSPAY' : balanceChannel
  return { payNo: 1, payAmount, channel }
}
