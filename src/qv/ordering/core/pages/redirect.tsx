import { useLayoutEffect } from 'react'
import { View } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'

/** Where old links arrive: it hands their parameters to the start page. */
export default function RedirectPage({ before }: { before?: () => void }) {
  useLayoutEffect(() => {
    before?.()
    nav
      .redirectTo('start', getCurrentInstance().router?.params)
      .catch((error) => console.error('The old link could not be followed.', error))
  }, [before])
  return <View />
}
