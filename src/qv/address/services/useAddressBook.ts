import { useState } from 'react'
import { checkIsLogin } from '@/common/auth/baseAuth'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useDidShow } from '@/platform/navigation/PageContext'
import { actions } from '@/qv/address/core'
import { quietly } from '@/qv/stores/core/PlacesClient'

type BookState = 'waiting' | 'guest' | 'failed' | 'there'

/** The saved addresses, asked for anew whenever the page comes into view. */
export function useAddressBook() {
  const addressList = useAppSelector((state) => state.oru_address.addressList)
  const [state, setState] = useState<BookState>('waiting')

  async function reload() {
    setState((before) => (before === 'there' ? before : 'waiting'))
    try {
      await actions.getUserAddress(quietly)
      setState((await checkIsLogin()) ? 'there' : 'guest')
    } catch {
      setState('failed')
    }
  }
  useDidShow(reload)

  return { addressList, state, reload }
}
