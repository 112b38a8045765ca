/*
 * Shows the phone number, a field for the code and a button that has one sent, and hands a code of
 * full length to its owner. The typed code is held by the dialog, the countdown by the button's
 * hook. The dialog never closes itself: confirming and closing only call the owner, which unmounts
 * it when it sees fit.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { ExButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { withoutFocusRing } from '@/platform/focus'
import { getResquestCodeParmas } from './getResquestCodeParmas'
import { usePhoneCode } from './usePhoneCode'

/**
 * Both the most that the field accepts and the exact length that `confirm` asks for, so the two
 * can't drift apart.
 */
const codeLength = 6

interface SmsVerifyModalProps {
  phone: string
  /** The family of services that sends the code. */
  domainCode?: string
  /**
   * The host keeps the dialog open after this call until the blocked request has been sent again,
   * so it may be called more than once.
   */
  onConfrim(result: { smsCode: string }): void
  /**
   * Reached from the cross, from the wrapper and from the area beside the dialog.
   */
  onClose(): void
}

/** Asks the customer to prove that the account's phone is at hand. */
export function SmsVerifyModal({ phone, domainCode, onConfrim, onClose }: SmsVerifyModalProps) {
  const [smsCode, setSmsCode] = useState('')

  function confirm() {
    // Length is the only test here: '12345' brings the alert and leaves the dialog and the typed
    // digits as they are, while '123456' is handed over.
    if (smsCode.length === codeLength) onConfrim({ smsCode })
    else oru.alert('请输入正确的短信验证码')
  }

  return (
    <ModalWrapper showBgColor={false} wrapStyle={styles.dimmed} onClick={onClose}>
      {/* The wrapper hears taps above and below the dialog only; this one those beside it. */}
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
      <View style={styles.dialog}>
        <Text accessibilityRole="header" style={styles.title}>
          {'当前账户存在安全风险\n请验证您的手机'}
        </Text>
        <Row icon={phoneIcon}>
          <Text style={styles.phone}>{phone}</Text>
        </Row>
        <Row icon={passwordIcon}>
          <TextInput
            value={smsCode}
            aria-label="验证码"
            placeholder="请输入验证码"
            placeholderTextColor={colors.textFaint}
            keyboardType="number-pad"
            autoComplete="sms-otp"
            maxLength={codeLength}
            style={styles.input}
            onChangeText={setSmsCode}
          />
          <SendButton phone={phone} domainCode={domainCode} />
        </Row>
        <ExButton txt="验证" style={styles.confirm} onClick={confirm} />
        <X size={22} color={colors.textFaint} style={styles.close} onClick={onClose} />
      </View>
    </ModalWrapper>
  )
}

/**
 * A component of its own, so that each tick of the countdown redraws the button and not the field
 * being typed in.
 */
function SendButton({ phone, domainCode }: Pick<SmsVerifyModalProps, 'phone' | 'domainCode'>) {
  const [secondsLeft, send] = usePhoneCode()
  // At 0 the button can be pressed; above 0 it is disabled and shows the seconds instead.
  const waits = secondsLeft > 0

  // The parameters are gathered anew at each press, since they carry a nonce of that moment.
  // `true` asks for a fingerprint with the request.
  const ask = async () => send({ phone, ...(await getResquestCodeParmas()) }, true, domainCode)
  return (
    <Pressable accessibilityRole="button" disabled={waits} style={styles.send} onPress={ask}>
      <Text style={[styles.sendLabel, waits && styles.waiting]}>
        {waits ? `重新发送${secondsLeft}秒` : '点击获取'}
      </Text>
    </Pressable>
  )
}

/**
 * The icon brings only its paths; size, colour and line width are set here, so both rows look
 * alike.
 */
function Row({ icon, children }: { icon: ReactNode; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Svg
        width={rpx(36)}
        height={rpx(36)}
        viewBox="0 0 24 24"
        fill="none"
        stroke={colors.textSoft}
        strokeWidth={1.6}
      >
        {icon}
      </Svg>
      {children}
    </View>
  )
}

/**
 * Drawn for the 24 by 24 view box that `Row` sets up, as is the icon below; other coordinates
 * would be cut off or off centre.
 */
const phoneIcon = (
  <path d="M7 2.5h10a1.5 1.5 0 0 1 1.5 1.5v16a1.5 1.5 0 0 1-1.5 1.5H7A1.5 1.5 0 0 1 5.5 20V4A1.5 1.5 0 0 1 7 2.5ZM10.5 18.5h3" />
)
const passwordIcon = <path d="M5.5 10.5h13v10h-13zM8 10.5V7a4 4 0 0 1 8 0v3.5M12 14.5v2.5" />

/**
 * The padding leaves 630 - 2 × 48 = 534 units for a row. `minWidth: 0` lets the field shrink
 * within that, so the longer label of a waiting button still fits. The cross gets a box of
 * `rpx(80)`, a larger target than its drawing.
 */
const styles = StyleSheet.create({
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  dialog: {
    width: rpx(630),
    paddingHorizontal: rpx(48),
    paddingTop: rpx(64),
    paddingBottom: rpx(48),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  title: {
    marginBottom: rpx(32),
    textAlign: 'center',
    fontSize: rpx(34),
    lineHeight: rpx(50),
    fontWeight: 'bold',
    color: colors.text,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(96),
    borderBottomWidth: rpx(1),
    borderBottomColor: colors.line,
  },
  phone: { marginLeft: rpx(20), fontSize: rpx(30), color: colors.text },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    marginLeft: rpx(20),
    fontSize: rpx(30),
    color: colors.text,
    ...withoutFocusRing,
  },
  send: { height: '100%', justifyContent: 'center', paddingLeft: rpx(20) },
  sendLabel: { fontSize: rpx(28), color: colors.brand },
  waiting: { color: colors.textFaint },
  confirm: { marginTop: rpx(56) },
  close: { position: 'absolute', top: rpx(8), right: rpx(8), width: rpx(80), height: rpx(80) },
})
