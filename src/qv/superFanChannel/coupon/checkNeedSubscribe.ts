import { storage } from '@/common/base-core/storage'

/** Whether the customer is still to be asked for these messages, for callers outside: the app itself sends none. */
export async function checkNeedSubscribe(templateIds: string[] | undefined, key: string): Promise<boolean> {
  if (!templateIds?.length) return false
  const asked = await storage.getStorage<{ activityId?: string }[]>(`KEY_${key}`)
  return !Array.isArray(asked) || !asked.some(({ activityId }) => activityId === key)
}
