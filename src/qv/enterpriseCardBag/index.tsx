/*
 * Draws an empty view and redirects to the wallet's home page once on mount, passing on its
 * options. If the redirect fails, the error is logged and the empty view stays.
 */
import { useEffect } from 'react'
import { View } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { usePage } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'
import { CARD_BAG_HOME } from './pageNames'

/** The wallet's address in links. */
export default function CardBagEntryPage() {
  const params = useLatest(usePage<Record<string, unknown>>()?.options)
  useEffect(() => {
    nav
      .redirectTo(CARD_BAG_HOME, params.current)
      .catch((error) => console.error('The wallet did not open.', error))
  }, [])
  return <View />
}
