import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { ExButton } from '@/common/base-components/buttons/ExButton'
import { rpx } from '@/common/base-core/metrics'
import { eventCenter, useEvent } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { isSignedIn, signInToOrder } from '@/qv/ordering/core/orderingLogin'

declare module '@/platform/events' {
  interface AppEvents {
    DECORATOR_CHANGE_SHOW: []
    DECORATOR_CHANGE_USER: []
  }
}

/** The button with which a signed-in customer changes to another account. */
export default function SwitchAccountBar() {
  const [isShown, setShown] = useState(isSignedIn)
  useEvent('DECORATOR_CHANGE_SHOW', () => setShown(isSignedIn()))
  const switchAccount = useOneAtATime(async () => {
    await signInToOrder({ pageType: 'changeUser' })
    eventCenter.trigger('DECORATOR_CHANGE_USER')
  })
  if (!isShown) return null
  return (
    <ExButton
      type="white"
      txt="切换账号"
      style={styles.button}
      txtStyle={styles.text}
      onPress={switchAccount}
    />
  )
}

const styles = StyleSheet.create({
  button: { width: rpx(686), alignSelf: 'center', marginBottom: rpx(48) },
  text: { color: '#333' },
})
