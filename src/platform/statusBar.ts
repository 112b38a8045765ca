import { hostModules } from './host/bridge'
import type { StatusBarLook } from './host/contract'

let look: StatusBarLook = { translucent: false, backgroundColor: 'transparent', barStyle: 'default' }

export const statusBar = {
  current: () => look,
  apply(change: Partial<StatusBarLook>) {
    look = { ...look, ...change }
    hostModules.StatusBarService?.apply(look).catch((error) => console.warn('status bar', error))
  },
}
