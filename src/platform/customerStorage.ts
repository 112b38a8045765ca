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

function settleBundle(bundleId: string, present?: string) {
  const { owner, keys } = readKept(bundleId)
  if (owner === present) return
  if (owner === undefined) return writeKept(bundleId, { owner: present, keys })
  for (const key of keys) {
    storageOf(bundleId).remove(key)
    hostModules.StorageService?.removeProperty(key).catch((error) => console.warn(key, error))
  }
  writeKept(bundleId, { owner: present, keys: [] })
}

/** Bundles that do not run now are cleared, too. */
function settle(present?: string) {
  for (const bundleId of new Set([launch.bundleId, ...bundlesWith(KEPT)])) settleBundle(bundleId, present)
}

/** When no bundle has heard of a sign-out, the next one that starts finds that another customer is there, or none. */
export function watchCustomerStorage() {
  deviceEvents.addListener('customerChanged', ({ to }) => settle(to))
  hostModules.UserService?.getUser().then(
    (user) => settle(user?.su?.userCode),
    (error) => console.warn('Whose storage this is cannot be found out.', error),
  )
}
