import { useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { useEvent } from '@/platform/events'
import type { HostUser } from '@/platform/host/contract'
import { useDidShow } from '@/platform/navigation/PageContext'

/** Undefined until the phone has told; null for a guest. */
export type Customer = HostUser | null | undefined

/** Who has the phone in hand now. Somebody whom it does not name is a guest. */
export function useCustomer(): Customer {
  const [customer, setCustomer] = useState<Customer>()
  const look = () =>
    void baseAuth.getUser().then(
      (user) => setCustomer(user?.token ? user : null),
      (error) => {
        console.warn('The signed-in user could not be read.', error)
        setCustomer(null)
      },
    )
  useDidShow(look)
  useEvent('_onLoginSuccess', look)
  useEvent('_onLoginout', look)
  return customer
}
