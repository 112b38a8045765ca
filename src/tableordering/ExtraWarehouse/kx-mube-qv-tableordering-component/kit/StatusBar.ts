import { useEffect } from 'react'
import { register } from '@/common/base-core/moduleRegistry'
import { statusBar } from '@/platform/statusBar'

/** The page reaches up under the status bar, whose clock and signs are dark. */
export function StatusBar() {
  useEffect(
    () => statusBar.apply({ translucent: true, backgroundColor: 'transparent', barStyle: 'dark-content' }),
    [],
  )
  return null
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentStatusBar', { default: StatusBar })
register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentStatusBarRn', { default: StatusBar })
