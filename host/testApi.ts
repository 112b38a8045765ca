import type { HostModuleName, HostUser, Link, RouteEntry } from '@/platform/host/contract'
import { brightness, reminders } from './phone/deviceServices'
import { type LogEntry, log } from './phone/log'
import { openLink, pressBack, restartAll, stack, swipeBack, takeScreenshot } from './phone/navigator'
import { changeSettings, type Settings } from './phone/settings'
import { answerNext } from './phone/sheets'
import { requestCode, signIn, signOut, user } from './phone/user'

/** The phone as tests and the browser's console drive it. */
export const testApi = {
  openLink: (link: Link): Promise<void> => openLink(link),
  /** The back key. */
  back: pressBack,
  swipeBack,
  takeScreenshot,
  routes: (): RouteEntry[] => stack.entries.map(({ key: _key, ...entry }) => entry),
  get log(): readonly LogEntry[] {
    return log.get()
  },
  clearLog: () => log.set([]),
  /** A place's name as the panel lists it; an empty one refuses to tell. */
  setLocation: (place: string) => changeSettings({ place }),
  setOs(os: Settings['os']): Promise<void> {
    changeSettings({ os })
    return restartAll()
  },
  /** The panel's other switches. */
  change: changeSettings,
  answerNext,
  async signIn(phone: string): Promise<HostUser> {
    return signIn(phone, await requestCode(phone))
  },
  signOut,
  /** The screen's, from 0 to 1. */
  brightness,
  /** What is in the phone's calendar. */
  reminders: () => reminders.get(),
  user: () => user.get(),
  /** Holds for the bundles that start from now on. */
  without: (missing: HostModuleName[]) => changeSettings({ missing }),
}

declare global {
  interface Window {
    phone: typeof testApi
  }
}
