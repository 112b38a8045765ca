import { statusBar } from '@/platform/statusBar'
import { env } from './env'

const setBarStyle = (isLight: boolean) =>
  statusBar.apply({ barStyle: isLight ? 'light-content' : 'dark-content' })

/** The status bar for callers outside. The app's own pages have `useLightStatusBar`, which puts it back, too. */
export const statusBarHelper = {
  setBackgroundColor(backgroundColor: string) {
    if (!env.isIOS) statusBar.apply({ backgroundColor })
  },
  setTranslucent: (translucent: boolean) => statusBar.apply({ translucent }),
  setBarStyle,
  changeStatusBar: () => setBarStyle(false),
  resetStatusBar() {
    if (!env.isIOS) setBarStyle(false)
  },
  getStatusBarHeight: (): number => (env.isIOS ? 0 : (env.device.statusBarHeight ?? 0)),
}
