/*
 * Takes a member through ending the account: reading the consequences, ticking the box, typing the
 * code sent to the account's phone and confirming once more. The phone number comes from the
 * member's record, while the tick and the code are state of this page. `cancel` checks them in the
 * order in which they stand on the page, sends the request, and only after a positive answer signs
 * out and leaves for the root.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { asMember } from '@/common/auth/asMember'
import { AnimateButton } from '@/common/base-components/form'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { isLost, sureOf } from '@/common/network/sureOf'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { accountPhone } from '@/qv/myHome/accountPhone'
import { signOut } from '@/qv/myHome/checkLogin'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { memberApi } from '@/qv/myHome/memberApi'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { codeLength, PhoneCheck } from './PhoneCheck'

const consequences = [
  'V金、优惠券、尊享卡和等级会清空，不能恢复',
  '余额不再能使用，请先用完或联系客服退款',
  '订单、地址和个人资料会删除',
  '所有手机上的登录都会退出',
]

/**
 * By this number the service still knows what was asked when the account, and its login with it, is gone. It outlives
 * the page: who comes back after a lost answer learns what became of the account, instead of opening a new one.
 */
const requestId = crypto.randomUUID()

/** "账户注销": ends the account once its phone has proved who asks. */
export default function CancelAccountPage() {
  const record = useMemberRecord(accountPhone)
  // Unticked whenever the page is mounted anew; the box and the text beside it both flip it.
  const [hasRead, setRead] = useState(false)
  const [smsCode, setSmsCode] = useState('')

  const cancel = useOneAtATime(async () => {
    if (!hasRead) return oru.showToast('请先阅读并同意注销说明')
    // Just the length is looked at here: "12345" has 5 characters and gets the toast without a
    // request. Whether the digits are right is for the server to say.
    if (smsCode.length !== codeLength) return oru.showToast('请输入6位验证码')
    // Turning back here sends nothing and keeps the tick and the code, so another tap leads
    // straight to this question again.
    if (!(await oru.confirm('确定注销账户？', '注销后不能恢复', '再想想', '注销'))) return
    // Built as a function so that it can be sent more than once. Each sending carries the same
    // `requestId`, by which a repetition counts as the same request and not as a second one.
    const send = () => asMember((token) => memberApi.cancelAccount(token, smsCode, requestId))
    try {
      // `send` is both the first call and the one for finding out after a lost answer. Without a
      // positive result the member stays signed in and on this page, with no message from here.
      if (!(await sureOf(send, send))) return
    } catch (error) {
      // The next tap asks about this one.
      return isLost(error) ? oru.showToast('没有收到注销结果，请再试一次') : showErrorMsg(error as object)
    }
    // Reached only when the account is known to be gone. Signing out before that would take away
    // the login which a further try needs. The farewell is awaited next, so the page does not
    // change beneath it.
    await signOut()
    await oru.alert('账户已注销', '感谢你一路的陪伴')
    await nav.routeRoot()
  })
  return (
    <BasePage title="账户注销" headerFontSize={16} backgroundColor={colors.page}>
      <MemberContent record={record}>
        {(phone) => (
          <>
            <View style={styles.block}>
              <Text accessibilityRole="header" style={styles.title}>
                注销后
              </Text>
              {consequences.map((each) => (
                <Text key={each} style={styles.line}>
                  · {each}
                </Text>
              ))}
              <View style={styles.agreement}>
                <AnimateButton
                  accessibilityLabel="我已了解注销的后果"
                  value={hasRead}
                  size={ypx(18)}
                  useRealUnit
                  onClick={() => setRead(!hasRead)}
                />
                <Text style={styles.agreementText} onPress={() => setRead(!hasRead)}>
                  我已了解注销的后果
                </Text>
              </View>
            </View>
            <PhoneCheck phone={phone} code={smsCode} onChange={setSmsCode} />
            <QVButton title="注销账户" style={styles.button} onClick={cancel} />
          </>
        )}
      </MemberContent>
    </BasePage>
  )
}

/**
 * The button's radius of ypx(22) is half its height of ypx(44), which makes its ends round; the
 * two have to change together.
 */
const styles = StyleSheet.create({
  block: { marginTop: ypx(10), padding: ypx(16), backgroundColor: colors.surface },
  title: { marginBottom: ypx(6), fontSize: ypx(16), fontWeight: 'bold', color: '#333' },
  line: { fontSize: ypx(13), lineHeight: ypx(24), color: colors.textSoft },
  agreement: { flexDirection: 'row', alignItems: 'center', marginTop: ypx(14), gap: ypx(8) },
  agreementText: { fontSize: ypx(13), color: '#333' },
  button: { width: 'auto', height: ypx(44), margin: ypx(24), borderRadius: ypx(22) },
})
