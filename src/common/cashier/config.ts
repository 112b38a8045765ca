import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    cashierApi?: string
    /** The business lines that have a cashier host of their own. */
    cashierApiCombined?: Record<string, string>
    /** Picks a test system behind the cashier's host. */
    envHeaderValue?: string
  }
}

/** The cashier's host for a business line. */
export function cashierHost(businessApp: string): string {
  const { cashierApiCombined, cashierApi, isUat } = env.configs
  return cashierApiCombined?.[businessApp] || cashierApi || hostAddress('cashier', { test: isUat })
}

/** Whether the address is a page of the payment system. Nothing else is shown under the cashier's title. */
export function isPayAddress(address: string): boolean {
  if (!URL.canParse(address)) return false
  const { href } = new URL(address)
  return ['pay', 'cashier'].some((name) =>
    href.startsWith(new URL(hostAddress(name, { test: env.configs.isUat })).href),
  )
}
