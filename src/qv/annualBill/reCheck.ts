import { storageService } from '@/common/base-core/hostServices'
import { ofCustomer } from '@/platform/customerStorage'

const key = '__prime_VipFriendRule2024'

/** Remembers that the customer has opened the bill. */
export async function setReCheck(value: unknown = '1'): Promise<void> {
  try {
    if (!storageService) throw new Error('The phone has no shared storage.')
    await storageService.persistProperty(
      ofCustomer(key),
      typeof value === 'string' ? value : JSON.stringify(value),
    )
  } catch (error) {
    console.warn('set storage error:', error)
    throw error
  }
}

/** 1 once the bill was opened, an empty record before; null when it cannot be read, and 0 when it makes no sense. */
export async function getReCheck(): Promise<unknown> {
  let text: string | null
  try {
    if (!storageService) return null
    text = await storageService.readProperty(key)
  } catch {
    return null
  }
  try {
    return JSON.parse(text || '{}')
  } catch (error) {
    console.log(`${key} get storage error:`, error)
    return 0
  }
}
