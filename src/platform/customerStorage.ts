import { deviceEvents, hostModules } from './host/bridge'
import { getStorageSync, removeStorageSync, setStorageSync } from './storage'

/** Names what is stored of a customer, for a sign-out that comes before the code that has stored it. */
const KEPT = 'CUSTOMER_KEYS'

interface Kept {
  /** Nothing for a guest, whose things go along into the login. */
  owner?: string
  keys: string[]
}

function readKept(): Kept {
  try {
    const kept = getStorageSync(KEPT) as Partial<Kept> | ''
    if (kept && Array.isArray(kept.keys)) return { owner: kept.owner, keys: kept.keys }
  } catch (error) {
    console.warn('What is stored of the customer is not known.', error)
  }
  return { keys: [] }
}

/** Whose things are stored now; nothing for a guest. For what is kept beyond a sign-out, together with its owner. */
export const storageOwner = () => readKept().owner

function writeKept(kept: Kept) {
  try {
    setStorageSync(KEPT, kept)
  } catch (error) {
    console.warn('What is stored of the customer cannot be noted.', error)
  }
}

/**
 * The key under which something of the customer is about to be stored, in the bundle's storage or in the phone's.
 * What lies there goes when that customer has signed out, so it is nothing that a renewed login would miss.
 */
export function ofCustomer(key: string): string {
  const { owner, keys } = readKept()
  if (!keys.includes(key)) writeKept({ owner, keys: [...keys, key] })
  return key
}

function settle(present?: string) {
  const { owner, keys } = readKept()
  if (owner === present) return
  if (owner === undefined) return writeKept({ owner: present, keys })
  for (const key of keys) {
    removeStorageSync(key)
    hostModules.StorageService?.removeProperty(key).catch((error) => console.warn(key, error))
  }
  writeKept({ owner: present, keys: [] })
}

/** A bundle that did not run at the sign-out clears its storage when it starts next. */
export function watchCustomerStorage() {
  deviceEvents.addListener('customerChanged', ({ to }) => settle(to))
  hostModules.UserService?.getUser().then(
    (user) => settle(user?.su?.userCode),
    (error) => console.warn('Whose storage this is cannot be found out.', error),
  )
}
