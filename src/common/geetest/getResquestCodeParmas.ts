import { getDeviceInfoCached } from '@/common/network/deviceInfo'

/** What the server wants to know of the phone before it sends a code. */
export async function getResquestCodeParmas() {
  const { deviceType, deviceId, jpushid, talkingDataId, currentContainerVer } = await getDeviceInfoCached()
  return {
    deviceType: deviceType || 'ios',
    deviceId,
    jPushRegId: jpushid ?? '',
    tdid: talkingDataId,
    appVersion: currentContainerVer,
    nonce: Date.now(),
  }
}
