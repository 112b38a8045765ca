import { useState } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { env } from '@/common/base-core/env'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { apiGeneral } from '@/common/network/apiGeneral'
import { withoutFocusRing } from '@/platform/focus'
import { useIsOnTop } from '@/platform/navigation/useIsOnTop'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { accountPhone } from '@/qv/myHome/accountPhone'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { memberApi } from '@/qv/myHome/memberApi'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { askToLeave } from '@/qv/ordering-shared/askToLeave'
import { codeLength, PhoneCheck } from '@/qv/securityPrivacy/PhoneCheck'

declare module '@/common/base-core/env' {
  interface Configs {
    /** With it passwords travel encrypted. */
    pwDesKey: string
  }
}

/** What is wrong with the new password; nothing when it can be taken. */
function passwordFault(password: string, again: string): string | undefined {
  if (!/^(?=.*\d)(?=.*[A-Za-z]).{8,20}$/.test(password)) return '密码需要8到20位，同时有字母和数字'
  if (password !== again) return '两次输入的密码不一样'
}

async function savePassword(token: string, smsCode: string, password: string) {
  const { desEncrypt } = await import('@/common/network/cipher')
  const sealed = desEncrypt(password, env.configs.pwDesKey)
  await apiGeneral.updatePw({ token, smsCode, password: sealed }, true)
}

interface Account {
  phone: string
  passwordSetAt?: number
}

async function loadAccount(token: string): Promise<Account> {
  const [phone, { passwordSetAt }] = await Promise.all([accountPhone(), memberApi.balance(token)])
  return { phone, passwordSetAt }
}

/** The next code can be asked for only after a minute. */
const leave = () => askToLeave('已填写的内容不会保存', () => nav.navigateBack())

/** "重置密码": the account's phone proves who asks. */
export default function PasswordPage() {
  const record = useMemberRecord(loadAccount)
  const isOnTop = useIsOnTop()
  const [smsCode, setSmsCode] = useState('')
  const [password, setPassword] = useState('')
  const [again, setAgain] = useState('')
  const hasWritten = Boolean(smsCode || password || again)
  useBackAction(hasWritten, leave)

  const save = useOneAtATime(async (account: Account) => {
    const fault = smsCode.length === codeLength ? passwordFault(password, again) : '请输入6位验证码'
    if (fault) return oru.showToast(fault)
    async function send(token: string) {
      await savePassword(token, smsCode, password)
      return account
    }
    if (!(await record.change(send, (now) => now.passwordSetAt !== account.passwordSetAt))) return
    oru.showToast('密码已更新')
    if (isOnTop()) await nav.navigateBack()
  })
  return (
    <BasePage title="重置密码" onLeftClick={hasWritten ? leave : undefined} backgroundColor={colors.page}>
      <MemberContent record={record}>
        {(account) => (
          <>
            <PhoneCheck phone={account.phone} code={smsCode} onChange={setSmsCode} />
            <View style={styles.block}>
              <PasswordField label="新密码" hint="请输入新密码" value={password} onChange={setPassword} />
              <View style={styles.line} />
              <PasswordField label="再输一次" hint="请再次输入" value={again} onChange={setAgain} />
            </View>
            <Text style={styles.hint}>8到20位，同时有字母和数字</Text>
            <QVButton title="保存" style={styles.button} onClick={() => save(account)} />
          </>
        )}
      </MemberContent>
    </BasePage>
  )
}

interface PasswordFieldProps {
  label: string
  hint: string
  value: string
  onChange(text: string): void
}

const PasswordField = ({ label, hint, value, onChange }: PasswordFieldProps) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <TextInput
      aria-label={label}
      value={value}
      placeholder={hint}
      placeholderTextColor={colors.textFaint}
      secureTextEntry
      autoComplete="new-password"
      maxLength={20}
      style={styles.input}
      onChangeText={onChange}
    />
  </View>
)

const styles = StyleSheet.create({
  block: { marginTop: ypx(10), paddingHorizontal: ypx(12), backgroundColor: colors.surface },
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(58) },
  line: { height: 1, backgroundColor: colors.line },
  label: { width: ypx(84), fontSize: ypx(14), color: '#333' },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    fontSize: ypx(14),
    color: '#333',
    ...withoutFocusRing,
  },
  hint: { margin: ypx(12), fontSize: ypx(12), color: colors.textFaint },
  button: { width: 'auto', height: ypx(44), margin: ypx(24), borderRadius: ypx(22) },
})
