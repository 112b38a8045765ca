import { statusBar } from '@/platform/statusBar'
import { isIOS } from './metrics'

/** The status bar of an Android phone; an iPhone's is never touched. */
export const translucent = {
  getTranslucent: () => statusBar.current().translucent,
  on() {
    if (!isIOS)
      statusBar.apply({ translucent: true, backgroundColor: 'transparent', barStyle: 'dark-content' })
  },
  off() {
    if (!isIOS) statusBar.apply({ translucent: false, backgroundColor: 'transparent', barStyle: 'default' })
  },
}
