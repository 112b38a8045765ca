import { hostModules } from './host/bridge'

export interface StatusBarLook {
  translucent: boolean
  backgroundColor: string
  barStyle: 'default' | 'light-content' | 'dark-content'
}

let look: StatusBarLook = { translucent: false, backgroundColor: 'transparent', barStyle: 'default' }

export const statusBar = {
  current: () => look,
  apply(change: Partial<StatusBarLook>) {
    look = { ...look, ...change }
    hostModules.StatusBarService?.apply(look).catch((error) => console.warn('status bar', error))
  },
}
