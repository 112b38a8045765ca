/*
 * Builds the operations that one bundle can call on the phone. Brightness, icon, reminders and
 * stored properties are shared by all bundles, while the status bar is set on the container whose
 * id is passed in. What needs the customer's answer, such as a reminder, waits for it before going
 * on.
 */
import { appClient } from '@/common/network/deployment'
import type { HostModules, Reminder } from '@/platform/host/contract'
import { cell } from './cell'
import { type Container, changeContainer } from './containers'
import { deviceId } from './deviceId'
import { permissionStates, requestPermission } from './permissions'
import { currentPlace, deviceRecord } from './settings'
import { ask } from './sheets'
import { persist } from './storage'

type Services = Pick<
  HostModules,
  | 'AppManager'
  | 'AppService'
  | 'StorageService'
  | 'StorageManager'
  | 'PhoneInfoService'
  | 'ScreenService'
  | 'StatusBarService'
  | 'CalendarService'
  | 'VibrationService'
  | 'RNOrucPermissions'
  | 'RNOrucQvAppIcon'
>

/** From 0 to 1. */
export const brightness = cell(1)
export const reminders = cell<readonly Reminder[]>([])
/** 0 the usual icon, 1 the members' one. */
export const appIcon = cell(0)

/** What all bundles share is kept apart from the phone's own records. */
const sharedKey = (key: string) => `phone:${key}`

/**
 * One object serves as both `StorageService` and `StorageManager`, so what is written through one
 * is read through the other.
 */
const storage: Services['StorageService'] = {
  // Gives null for a key that is not stored.
  readProperty: async (key) => localStorage.getItem(sharedKey(key)),
  persistProperty: async (key, text) => persist(sharedKey(key), String(text)),
  removeProperty: async (key) => localStorage.removeItem(sharedKey(key)),
}

/**
 * Passes on the two coordinates alone, whatever else the place holds; without a place there is
 * nothing to copy and the result is falsy.
 */
const here = () => {
  const place = currentPlace()
  return place && { latitude: place.latitude, longitude: place.longitude }
}

export function deviceServices({ id }: Pick<Container, 'id'>): Services {
  return {
    AppManager: {
      // Rejects when there is no place, where `getCachedLocation` answers null.
      async getMapLocation() {
        const position = here()
        if (!position) throw new Error('顾客没有允许定位')
        return position
      },
    },
    AppService: {
      // `appClient` is spread last, so its fields win over any above with the same name. The push,
      // tracking and fingerprint ids are built from the device id and change only if it does.
      async getDeviceInfo() {
        const { appVersion, os, model, system } = deviceRecord()
        const number = deviceId()
        return {
          deviceId: number,
          deviceType: os,
          device: model,
          osVersion: system,
          appVersion,
          currentContainerVer: appVersion,
          talkingDataId: `td-${number}`,
          jpushid: `push-${number}`,
          finger_printer: { value: `fp-${number}` },
          ...appClient,
        }
      },
      async getCachedLocation() {
        const position = here()
        return position ? { lat: position.latitude, lng: position.longitude } : null
      },
      getUserAgent: async () => `${navigator.userAgent} QVApp/${deviceRecord().appVersion}`,
    },
    StorageService: storage,
    StorageManager: storage,
    PhoneInfoService: {
      beginReport: async () => undefined,
      endReport: async () => undefined,
      getId: async () => deviceId(),
    },
    ScreenService: {
      getBrightness: async () => brightness.get(),
      // Keeps the value from 0 to 1: 1.7 becomes 1, -0.2 becomes 0, and text that is no number
      // gives NaN, which `|| 0` turns into 0.
      setBrightness: async (value) => brightness.set(Math.min(1, Math.max(0, Number(value) || 0))),
    },
    StatusBarService: { apply: async (statusBar) => changeContainer(id, { statusBar }) },
    CalendarService: {
      // Any answer but 1 gives false and leaves the list as it was.
      async addReminder(reminder) {
        if ((await requestPermission(7)) !== 1) return false
        // A new array, because `useCell` notices a change only by a new reference.
        reminders.set([...reminders.get(), reminder])
        return true
      },
    },
    VibrationService: { vibrate: async () => void navigator.vibrate?.(15) },
    RNOrucPermissions: {
      checkPermissions: async () => permissionStates(),
      requestPermission,
      async openPermissionSetting() {
        await ask('permissionSettings', { title: '系统设置' })
      },
    },
    RNOrucQvAppIcon: {
      getAppIconType: async () => appIcon.get(),
      setAppIconType: async (type) => appIcon.set(type),
    },
  }
}
