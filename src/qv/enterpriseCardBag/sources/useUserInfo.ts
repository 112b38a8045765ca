import { useEffect, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import type { LoginOptions } from '@/common/auth/users'
import { oru } from '@/common/base-core/oru'
import { useEvent } from '@/platform/events'
import type { HostUser } from '@/platform/host/contract'
import { useLatest } from '@/platform/useLatest'
import { useOtherCustomer } from '@/qv/myHome/useOtherCustomer'

export interface WalletParams extends Record<string, unknown> {
  /** The store that the link came from. */
  shopCode?: string
  avatar?: string
  nickName?: string
  token?: string
}

/** Who is signed in, and else who signs in now. While the privacy prompt is pending nobody is asked to. */
async function findUser(params: WalletParams): Promise<HostUser | Record<string, never> | null | undefined> {
  const user = await baseAuth.getUser()
  if (user) return user
  if (oru.needShowPrivacy()) return {}
  if (params.shopCode) params.kscode = params.shopCode
  return baseAuth.login(params as LoginOptions)
}

/** The user of the wallet. Nothing is known of who gives up the login. */
export function useUserInfo(params: WalletParams = {}) {
  const [user, setUser] = useState<HostUser | Record<string, never>>()
  const [isAsked, setAsked] = useState(false)
  async function ask() {
    try {
      const found = await findUser(params)
      if (found) setUser(found)
    } catch (error) {
      console.warn('useUserInfo', error)
    }
    setAsked(true)
  }
  const latest = useLatest(ask)
  useEffect(() => void latest.current(), [])
  // A login that was over, and given up, leaves a guest behind.
  useEvent('_onLoginout', () => setUser(undefined))
  useOtherCustomer((now) => setUser(now ?? {}))
  return { user, token: user?.token as string | undefined, isAsked, signIn: ask }
}
