import { decoded } from '@/common/base-core/utilities/decoded'

/** The charging device that a scanned code names. */
export interface Device {
  cid: string
  storeId?: string
}

/** The value of a query parameter in a scanned text. */
export function getvar(text: string, name: string): string | undefined {
  const query = text.split('#')[0].split('?').slice(1).join('?')
  return new URLSearchParams(query).get(name) || undefined
}

/** Nothing for a code that is on no charging device. */
export function deviceIn(text: string): Device | undefined {
  const whole = decoded(text)
  const cid = getvar(whole, 'cid')
  return cid ? { cid, storeId: getvar(whole, 'storeId') } : undefined
}
