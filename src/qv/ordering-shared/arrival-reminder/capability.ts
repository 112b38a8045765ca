import { appService } from '@/common/base-core/hostServices'

/** What the app can do: it sends a notification to the phone's push registration. */
export const APP_CAPABILITY = { platform: 'rn', subscribeType: 11, notificationChannel: true } as const

/** Null on a phone that is not registered for notifications. */
export async function resolveArrivalReminderCapability() {
  const device = await appService?.getDeviceInfo().catch(() => undefined)
  return device?.jpushid ? { ...APP_CAPABILITY, subscribeId: device.jpushid } : null
}
