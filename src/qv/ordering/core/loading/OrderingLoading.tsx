import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { LoadingLayer } from '@/common/base-components/LoadingLayer'
import { addDefaultLayout } from '@/common/base-components/page/defaultLayout'
import { layers } from '@/common/base-core/theme'
import { useHasPassed } from '@/platform/useHasPassed'

/** An answer that comes within this time shows no indicator. */
const unseenTime = 250

/** Keeps touches off the screen from the first moment, and shows itself when the wait is long enough to notice. */
export function OrderingLoading() {
  const seen = useHasPassed(unseenTime)
  // The flow may wait before any page has chosen the indicator's picture.
  useEffect(addDefaultLayout, [])
  return seen ? <LoadingLayer /> : <View style={[StyleSheet.absoluteFill, styles.shield]} />
}

const styles = StyleSheet.create({
  shield: { zIndex: layers.loading },
})
