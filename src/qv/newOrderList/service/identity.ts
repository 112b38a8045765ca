import { baseAuth } from '@/common/auth/baseAuth'
import { getDeviceId as getHostDeviceId } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { storage } from '@/common/base-core/storage'
import type { HostUser } from '@/platform/host/contract'
import { guid } from '@/qv/newOrderList/texts'

declare module '@/common/base-core/env' {
  interface Configs {
    /** Stands in for the login where a bundle knows its customer in another way; may answer with JSON text. */
    customGetUser?: () => Promise<HostUser | string | null | undefined>
  }
}

/** Whose orders are listed. */
export async function extractUserInfo(): Promise<HostUser | undefined> {
  const user = await (env.configs.customGetUser?.() ?? baseAuth.getUser())
  return (typeof user === 'string' ? JSON.parse(user) : user) ?? undefined
}

export const getToken = async (): Promise<string> => (await extractUserInfo())?.token ?? ''

/** A number whose end is masked is of no use at the counter. */
export async function getPhone(): Promise<string> {
  const phone = (await extractUserInfo())?.phone ?? ''
  return /\d$/.test(phone) ? phone : ((await baseAuth.getUser())?.phone ?? '')
}

const storedText = async (key: string) => String((await storage.getStorage(key, '')) ?? '')

/** By this a guest's orders are found. */
export const getThirdUserId = async (): Promise<string> =>
  (await storedText('THIRD_USER_ID')) || (await getHostDeviceId()) || ''

export async function getDeviceId(): Promise<string> {
  const key = 'orderlist-deviceId'
  const known = (await getHostDeviceId()) || (await storedText(key))
  if (known) return known
  const made = guid()
  // The store tells of a failure itself.
  storage.setStorage(key, made).catch(() => undefined)
  return made
}
