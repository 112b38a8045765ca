import { deviceEvents, hostModules } from './host/bridge'
import { launch } from './host/launch'
import { bundlesWith, storageOf } from './storage'

/** Names what is stored of a customer, for a sign-out that comes before the code that has stored it. */
const KEPT = 'CUSTOMER_KEYS'

interface Kept {
  /** Nothing for a guest, whose things go along into the login. */
  owner?: string
  keys: string[]
}

function readKept(bundleId: string): Kept {
  try {
    const kept = storageOf(bundleId).read(KEPT) as Partial<Kept> | undefined
    if (Array.isArray(kept?.keys)) return { owner: kept.owner, keys: kept.keys }
  } catch (error) {
    console.warn('What is stored of the customer is not known.', error)
  }
  return { keys: [] }
}

function writeKept(bundleId: string, kept: Kept) {
  try {
    storageOf(bundleId).write(KEPT, kept)
  } catch (error) {
    console.warn('What is stored of the customer cannot be noted.', error)
  }
}

/**
 * The key under which something of the customer is about to be stored, in the bundle's storage or in the phone's.
 * What lies there goes when that customer has signed out, so it is nothing that a renewed login would miss.
 */
export function ofCustomer(key: string): string {
  const { owner, keys } = readKept(launch.bundleId)
  if (!keys.includes(key)) writeKept(launch.bundleId, { owner, keys: [...keys, key] })
  return key
}

/** Whose the bundle's storage is, for what is not to be lost and is kept with its owner; nothing for a guest. */
export const storageOwner = (): string | undefined => readKept(launch.bundleId).owner

/** Whether a customer has gone. */
function settleBundle(bundleId: string, present?: string): boolean {
  const { owner, keys } = readKept(bundleId)
  if (owner === present) return false
  if (owner === undefined) {
    writeKept(bundleId, { owner: present, keys })
    return false
  }
  for (const key of keys) {
    storageOf(bundleId).remove(key)
    hostModules.StorageService?.removeProperty(key).catch((error) => console.warn(key, error))
  }
  writeKept(bundleId, { owner: present, keys: [] })
  return true
}

/** Whom the phone's reports are about, it knows for longer than any bundle runs. */
function forgetInReports() {
  const { TrackingService, TalkingDataService } = hostModules
  const told = [
    ...['phone', 'userCode', 'openId', 'city'].map((field) => TrackingService?.setGlobalKV?.(field, '')),
    TalkingDataService?.setAccount?.({ accountId: '', accountType: 'account' }),
  ]
  for (const each of told) each?.catch(() => undefined)
}

/** Bundles that do not run now are cleared, too. */
function settle(present?: string) {
  const bundles = [...new Set([launch.bundleId, ...bundlesWith(KEPT)])]
  if (bundles.filter((id) => settleBundle(id, present)).length > 0) forgetInReports()
}

/** When no bundle has heard of a sign-out, the next one that starts finds that another customer is there, or none. */
export function watchCustomerStorage() {
  deviceEvents.addListener('customerChanged', ({ to }) => settle(to))
  hostModules.UserService?.getUser().then(
    (user) => settle(user?.su?.userCode),
    (error) => console.warn('Whose storage this is cannot be found out.', error),
  )
}
