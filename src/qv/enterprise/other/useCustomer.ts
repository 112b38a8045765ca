import { useState } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useDidShow } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { getUserInfoWithApiLogin, signInToOrder } from '@/qv/ordering/core/orderingLogin'

/** Who is signed in; a page may be the first that asks. Nothing is known of that until the phone has answered. */
export function useCustomer() {
  const user = useAppSelector((state) => state.initial_data.userInfo)
  const [isKnown, setKnown] = useState(Boolean(user?.token))
  useDidShow(() => {
    getUserInfoWithApiLogin()
      .catch((error) => console.warn('useCustomer', error))
      .finally(() => setKnown(true))
  })
  return { user: user?.token ? user : undefined, isKnown, signIn: useOneAtATime(() => signInToOrder()) }
}
