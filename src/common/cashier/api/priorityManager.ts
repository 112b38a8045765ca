import { tryCatch } from '@/common/base-core/utilities/async'
import { ofCustomer } from '@/platform/customerStorage'
import { getStorageSync, setStorageSync } from '@/platform/storage'
import type { PriorityPayRule } from './wire'

const key = 'CASHIER_LASTPAYTYPES'

/** By business line. */
type Memory = Record<string, { payTypes?: ({ code?: string } | null)[]; ts: number } | undefined>

/** A record that cannot be read counts as none, and the next payment replaces it. */
function restore(): Memory {
  const stored: unknown = tryCatch(() => JSON.parse(String(getStorageSync(key))), null)
  return stored && typeof stored === 'object' ? (stored as Memory) : {}
}

/** What the customer paid with last time. */
export const priorityManager = {
  saveCurrentPayType(businessApp: string, codes: string[]) {
    const memory = {
      ...restore(),
      [businessApp]: { payTypes: codes.map((code) => ({ code })), ts: Date.now() },
    }
    // A full storage must not stand in the way of a payment.
    tryCatch(() => setStorageSync(ofCustomer(key), JSON.stringify(memory)), undefined)
  },

  /** The codes to propose: the remembered ones, unless the rule insists on its own. */
  getPriorityPayType(businessApp: string, rule: PriorityPayRule | undefined, excludes: string[]): string[] {
    if (!rule) return []
    const stored = restore()[businessApp]?.payTypes
    const remembered = (Array.isArray(stored) ? stored : [])
      .map((payType) => payType?.code ?? '')
      .filter((code) => code && !excludes.includes(code))
    if (rule.priorityType !== 'applyConfig' && remembered.length > 0)
      return [...new Set(remembered.slice(0, 2))]
    return rule.priorityPayType ? [rule.priorityPayType] : []
  },
}
