import { NOTIFICATIONS } from '@/common/base-core/permissions'
import { hostModules } from '@/platform/host/bridge'
import type { PermissionState } from '@/platform/host/contract'

interface NotificationState {
  isOpen: boolean
  /** 1 on, 0 off, -1 not yet asked; nothing when the phone does not list it. */
  status?: number
  notification?: PermissionState | null
}

/** Whether the app may notify the customer. Fails when the phone does. */
export async function checkOpen(): Promise<NotificationState> {
  const states = await hostModules.RNOrucPermissions?.checkPermissions()
  if (!Array.isArray(states)) return { isOpen: false, status: 0, notification: null }
  const notification = states.find(({ name, code }) => name === 'notification' || code === NOTIFICATIONS)
  return { isOpen: notification?.status === 1, status: notification?.status, notification }
}
