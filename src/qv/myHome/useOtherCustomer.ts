import { useRef } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import type { HostUser } from '@/platform/host/contract'
import { useDidHide, useDidReturn } from '@/platform/navigation/PageContext'

/** Nothing when the phone does not say; null is a visitor. */
const whoIsHere = () => baseAuth.getUser().catch(() => undefined)

/** Runs when the page comes into view again and its customer has signed out meanwhile, or somebody else in. */
export function useOtherCustomer(onOther: (user: HostUser | null) => void) {
  const former = useRef<ReturnType<typeof whoIsHere>>(undefined)
  useDidHide(() => {
    former.current = whoIsHere()
  })
  useDidReturn(async () => {
    const [before, now] = await Promise.all([former.current, whoIsHere()])
    if (before?.token && now !== undefined && now?.su?.userCode !== before.su?.userCode) onOther(now)
  })
}
