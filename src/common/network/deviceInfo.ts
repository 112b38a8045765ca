import { env } from '@/common/base-core/env'
import { appService } from '@/common/base-core/hostServices'
import type { DeviceInfo } from '@/platform/host/contract'

type KnownDevice = Partial<DeviceInfo> & { rcsdcid: string }

let kept: Promise<KnownDevice> | undefined

async function askHost(): Promise<KnownDevice> {
  const info = await appService?.getDeviceInfo()
  return { ...info, rcsdcid: info?.deviceId ?? '' }
}

/** The phone and the app's credentials, asked of the host once; for marketing requests with their own. */
export async function getDeviceInfoCached(isMkt = false): Promise<KnownDevice> {
  kept ??= askHost()
  try {
    const info = await kept
    return isMkt ? { ...info, ...env.configs.mktInfo } : info
  } catch (error) {
    kept = undefined
    throw error
  }
}
