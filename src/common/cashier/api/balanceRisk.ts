import { env } from '@/common/base-core/env'
import { getUserAgent } from '@/common/base-core/metrics'
import { getLocation } from '@/common/base-core/utilities/location'
import { isQVDI } from '@/common/cashier/businessLines'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'

/** What risk control wants to know before it lets stored value go without a password. */
export async function getBalanceRiskParams(businessApp: string) {
  const [device, place] = await Promise.all([
    getDeviceInfoCached(),
    isQVDI(businessApp) ? null : getLocation(1000),
  ])
  return {
    deviceClientId: device.deviceId,
    openId: '',
    browserClientId: `bid_${device.deviceId ?? ''}`,
    appVersion: device.appVersion,
    tdId: device.talkingDataId,
    deviceLng: String(place?.longitude ?? ''),
    deviceLat: String(place?.latitude ?? ''),
    portalType: 'APP',
    deviceModel: env.device.model ?? '',
    useragent: getUserAgent(),
  }
}
