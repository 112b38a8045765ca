import { appService } from '@/common/base-core/hostServices'

/** What the server wants to know of the phone before it sends a code. */
export async function getResquestCodeParmas() {
  // Asked anew: the id for push messages may have come since the first request. A code is sent without it, too.
  const device = await appService?.getDeviceInfo().catch(() => undefined)
  return {
    deviceType: device?.deviceType || 'ios',
    deviceId: device?.deviceId,
    jPushRegId: device?.jpushid ?? '',
    tdid: device?.talkingDataId,
    appVersion: device?.currentContainerVer,
    nonce: Date.now(),
  }
}
