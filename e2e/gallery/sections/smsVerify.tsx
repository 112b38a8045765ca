/*
 * Mounts the host for SMS verification and asks for it by event, once on arrival and again with
 * each press.
 */
import { useEffect } from 'react'
import { Pressable, Text, View } from 'react-native'
import { loadLogin } from '@/common/auth/loadLogin'
import { SmsVerifyHost } from '@/common/geetest/SmsVerifyHost'
import { setUpNetwork } from '@/common/network/networkConfig'
import { eventCenter } from '@/platform/events'

// Runs at import, so the network is set up before the component first renders.
setUpNetwork(loadLogin)

const ask = () => eventCenter.trigger('geetestNeedSmsVerify', { phone: '138****8000' })

export default function SmsVerify() {
  // Child effects run before those of the parent, so the host's own mount effects have run before
  // this first request. The void keeps the effect from returning a value that React would take for
  // a cleanup.
  useEffect(() => void ask(), [])
  return (
    <View style={{ padding: 16 }}>
      <SmsVerifyHost />
      <Pressable accessibilityRole="button" onPress={ask}>
        <Text>验证手机</Text>
      </Pressable>
    </View>
  )
}
