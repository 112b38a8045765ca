import { hostModules } from '@/platform/host/bridge'

/** The phone's numbers for what an app may do. */
export const LOCATION = 1
export const NOTIFICATIONS = 6
export const CALENDAR = 7

/** Leads to the phone's settings for one of them. */
export const openPermissionSetting = async (code: number) =>
  hostModules.RNOrucPermissions?.openPermissionSetting(code)
