import type { DeviceRecord, HostModuleName } from '@/platform/host/contract'
import { cell } from './cell'
import { type Place, places } from './places'
import { persistOptional, restore } from './storage'

export interface Settings {
  os: 'ios' | 'android'
  /** Of the frame, where the window has room for one. */
  width: number
  /** The chosen place's name; empty when the customer refuses to tell it. */
  place: string
  /** Modules that this phone lacks. */
  missing: HostModuleName[]
  /** One login for all of the maker's brands. */
  unitedUser: boolean
  /** The chat app is installed. */
  chatApp: boolean
  /** Draws a keyboard while somebody types. */
  keyboard: boolean
  /** Of the app that the phone has installed. */
  appVersion: string
}

const key = 'phone-settings'

const standard: Settings = {
  os: 'ios',
  width: 390,
  place: places[0].name,
  missing: [],
  unitedUser: false,
  chatApp: true,
  keyboard: false,
  appVersion: '6.60.0',
}

export const widths = [320, 375, 390, 430]

/** What was chosen before, as far as this version still understands it. */
function chosenBefore(): Partial<Settings> {
  const isLike = (one: unknown, other: unknown) =>
    typeof one === typeof other && Array.isArray(one) === Array.isArray(other)
  const stored = Object.entries(restore(key) ?? {})
  return Object.fromEntries(stored.filter(([name, value]) => isLike(value, standard[name as keyof Settings])))
}

export const settings = cell<Settings>({ ...standard, ...chosenBefore() })

export function changeSettings(change: Partial<Settings>) {
  settings.set({ ...settings.get(), ...change })
  persistOptional(key, settings.get())
}

export function currentPlace(): Place | undefined {
  return places.find(({ name }) => name === settings.get().place)
}

export function deviceRecord(): DeviceRecord {
  const common = {
    appVersion: settings.get().appVersion,
    language: 'zh_CN',
    titleBarHeight: 44,
    pixelRatio: globalThis.devicePixelRatio,
  }
  return settings.get().os === 'ios'
    ? {
        ...common,
        os: 'ios',
        model: 'iPhone 14',
        brand: 'iPhone',
        system: 'iOS 17.4',
        statusBarHeight: 47,
        bottomInset: 34,
      }
    : {
        ...common,
        os: 'android',
        model: 'Pixel 8',
        brand: 'google',
        system: 'Android 14',
        statusBarHeight: 24,
        bottomInset: 0,
      }
}
