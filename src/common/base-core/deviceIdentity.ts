import { getDeviceInfoCached } from '@/common/network/deviceInfo'

/** The id by which services know the phone. */
export async function getDeviceId(): Promise<string | undefined> {
  return (await getDeviceInfoCached()).deviceId
}

export async function getOs(): Promise<string> {
  return (await getDeviceInfoCached()).deviceType || 'ios'
}
