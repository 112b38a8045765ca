import { tablePages } from '@table/config/pages'
import { useLayoutEffect } from 'react'
import { nav } from '@/common/base-core/nav'
import { usePage } from '@/platform/navigation/PageContext'

/** An older entry, which only hands its parameters on. */
export default function ToWelcomePage() {
  const params = usePage()?.options
  useLayoutEffect(() => {
    void nav.redirectTo(tablePages.welcome, params)
  }, [params])
  return null
}
