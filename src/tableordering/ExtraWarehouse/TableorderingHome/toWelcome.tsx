import { useLayoutEffect } from 'react'
import { nav } from '@/common/base-core/nav'
import { usePage } from '@/platform/navigation/PageContext'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'

/** An older entry, which only hands its parameters on. */
export default function ToWelcomePage() {
  const params = usePage()?.options
  useLayoutEffect(() => {
    void nav.redirectTo(tablePages.welcome, params)
  }, [params])
  return null
}
