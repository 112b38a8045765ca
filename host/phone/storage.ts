import { cell } from './cell'

/** Set while the phone has no room left, until the customer has read about it. */
export const storageFull = cell(false)

/** Fails with a clear message when the phone is full, and tells the customer. */
export function persist(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
  } catch {
    storageFull.set(true)
    throw new Error('手机的存储空间已满，内容没有保存。')
  }
}

/** For what the phone can do without: the customer is told, the phone goes on. */
export function persistOptional(key: string, value: unknown) {
  try {
    persist(key, JSON.stringify(value))
  } catch (error) {
    console.warn(key, error)
  }
}

/** A stored record; an unreadable one counts as none. */
export function restore(key: string): Record<string, any> | null {
  try {
    const value = JSON.parse(localStorage.getItem(key) ?? 'null')
    return typeof value === 'object' && !Array.isArray(value) ? value : null
  } catch {
    return null
  }
}

/** Forgets all that the phone and its bundles keep, and starts anew. */
export function eraseAll() {
  localStorage.clear()
  location.reload()
}
