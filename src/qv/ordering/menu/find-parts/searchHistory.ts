import { ofCustomer } from '@/platform/customerStorage'
import { getStorageSync, setStorageSync } from '@/platform/storage'

const KEY = 'MENU_SEARCH_HISTORY'
const MOST_WORDS = 20

/** The words searched for on this phone, newest first. A record that is damaged counts as none. */
export function readHistory(): string[] {
  try {
    const stored: unknown = getStorageSync(KEY)
    return Array.isArray(stored) ? stored.filter((word) => word && typeof word === 'string') : []
  } catch (error) {
    console.warn('The search history could not be read.', error)
    return []
  }
}

export function keepHistory(words: string[]): string[] {
  try {
    setStorageSync(ofCustomer(KEY), words)
  } catch (error) {
    console.warn('The search history could not be kept.', error)
  }
  return words
}

export const withWord = (history: string[], word: string) =>
  [word, ...history.filter((earlier) => earlier !== word)].slice(0, MOST_WORDS)
