/*
 * Joins the address list in the store with a local state that says how far the loading has come.
 * reload looks for a signed-in user first and asks for the addresses only with a token.
 */
import { useState } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useDidShow } from '@/platform/navigation/PageContext'
import { bindActions } from '@/qv/enterprise/state/actions'
import { getUserInfoWithApiLogin, signInToOrder } from '@/qv/ordering/core/orderingLogin'

/** The customer's addresses in the community, asked for anew whenever the page comes into view. */
export function useCommunityAddresses() {
  const { trialAddressList, selectedAddress } = useAppSelector((state) => state.enterprise_data)
  const [state, setState] = useState<'waiting' | 'guest' | 'failed' | 'there'>('waiting')

  // Once the list is there, a later failure keeps 'there', so a refresh does not replace it with
  // an error. A failed login lookup counts as a guest, and 'guest' does replace 'there'.
  async function reload() {
    setState((before) => (before === 'there' ? before : 'waiting'))
    const user = await getUserInfoWithApiLogin().catch(() => undefined)
    if (!user?.token) return setState('guest')
    const { code } = await bindActions.refreshTrialAddressList()
    setState((before) => (code === 0 || before === 'there' ? 'there' : 'failed'))
  }
  useDidShow(() => void reload())

  return {
    addresses: trialAddressList,
    selectedAddress,
    state,
    reload,
    signIn: async () => {
      if (await signInToOrder()) await reload()
    },
  }
}
