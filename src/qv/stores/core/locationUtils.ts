import { LOCATION } from '@/common/base-core/permissions'
import { getLocation as locate } from '@/common/base-core/utilities/location'
import { hostModules } from '@/platform/host/bridge'
import type { Position } from './wire'

/** Screens that open one after the other share one fix. */
const freshFor = 10_000

let last: { location: Position; at: number } | undefined

/** Null when the phone gives no position, or none in time. */
export async function getLocation(timeout?: number, skipCache = false): Promise<Position | null> {
  if (last && !skipCache && Date.now() - last.at < freshFor) return last.location
  const location = await locate(timeout)
  if (location) last = { location, at: Date.now() }
  return location
}

export const getLocationSync = () => ({ location: last?.location })

/** A customer who comes back from the settings has just decided, and is not asked again. */
export async function getLocationPermission(fromSettingPage = false): Promise<boolean> {
  const permissions = hostModules.RNOrucPermissions
  if (!permissions) return true
  try {
    const { status } = (await permissions.checkPermissions()).find(({ code }) => code === LOCATION) ?? {}
    if (status !== -1 || fromSettingPage) return status === 1
    return (await permissions.requestPermission(LOCATION)) === 1
  } catch (error) {
    console.warn('getLocationPermission', error)
    return false
  }
}
