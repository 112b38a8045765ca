/*
 * Lists the permissions that the app explains to the member and reads from the host how they
 * stand.
 */
import { CALENDAR, LOCATION, NOTIFICATIONS } from '@/common/base-core/permissions'
import { hostModules } from '@/platform/host/bridge'
import type { PermissionState } from '@/platform/host/contract'

interface Permission {
  code: number
  title: string
  /** What the app uses it for. */
  purpose: string
}

export const permissions: Permission[] = [
  { code: LOCATION, title: '位置', purpose: '找到附近的餐厅，把餐送到你那里' },
  { code: NOTIFICATIONS, title: '通知', purpose: '告诉你订单到哪里了' },
  { code: CALENDAR, title: '日历', purpose: '在你要求时加入取餐和活动提醒' },
]

const service = () => hostModules.RNOrucPermissions

export async function readPermissions(): Promise<PermissionState[]> {
  // Since the function is async, a missing module reaches callers as a rejection, just as a failed
  // check does.
  if (!service()) throw new Error('This phone does not tell what the app may do.')
  return service()!.checkPermissions()
}

/**
 * Only status 1 counts as granted. A code that the states do not contain counts as not granted.
 */
export const isGranted = (states: PermissionState[], code: number) =>
  states.some((state) => state.code === code && state.status === 1)
