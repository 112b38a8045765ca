import { useSyncExternalStore } from 'react'
import { navigationContainer } from '@/platform/navigation/container'
import { SmsVerifyHost } from './SmsVerifyHost'

/** Asks for codes by SMS on whichever page is on top; leaving that page ends the check. */
export function TopPageSmsVerify() {
  const { routes, index } = useSyncExternalStore(
    navigationContainer.subscribe,
    navigationContainer.getRootState,
  )
  return <SmsVerifyHost key={routes[index]?.key} />
}
