import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { usePhoneCode } from '@/common/geetest/usePhoneCode'
import { smsParams } from './smsParams'

interface SmsCodeButtonProps {
  phone: string
  /** Called on every tap; `isSending` tells whether another code is asked for. */
  onGetSmsCode(isSending: boolean): void
}

/** Has a code sent to the phone, once a minute at most. */
export function SmsCodeButton({ phone, onGetSmsCode }: SmsCodeButtonProps) {
  const [secondsLeft, send] = usePhoneCode(60, `securityPrivacy:${phone}`)
  const isRunning = secondsLeft > 0

  async function press() {
    onGetSmsCode(!isRunning)
    if (!isRunning) await send(await smsParams({ phone }), true)
  }
  return (
    <Pressable role="button" onPress={press} style={styles.button}>
      <Text style={[styles.label, isRunning && styles.running]}>
        {isRunning ? `已发送(${secondsLeft}s)` : '获取验证码'}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { height: '100%', justifyContent: 'center', paddingLeft: ypx(12) },
  label: { fontSize: ypx(16), color: '#ff4647' },
  running: { color: '#ff464780' },
})
