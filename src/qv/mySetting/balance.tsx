/*
 * Shows the member's balance settings and lets payment without a password be switched. One record
 * feeds the whole page: `useMemberRecord` loads it, and `MemberContent` hands its value to the
 * function below. The switch keeps no position of its own; it follows the record, which `change`
 * replaces with the service's answer. The password itself is dealt with on another page, to which
 * the first row leads.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useMemberReturn } from '@/common/auth/useMemberReturn'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVSwitch } from '@/qv/common-components/common/QVSwitch'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { memberApi } from '@/qv/myHome/memberApi'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import type { BalanceSettings } from '@/qv/myHome/wire'
import { SettingArrow } from './rows/SettingArrow'

/** "余额设置": the password, and whether the balance pays without it. */
export default function BalanceSettingsPage() {
  // `memberApi.balance` is an arrow function held in a field, so it keeps its `this` and is the
  // same function on every render, as the hook requires. An arrow written here would be new each
  // time and change the hook's `load` with it.
  const record = useMemberRecord(memberApi.balance)
  useMemberReturn(record.retry)
  // Works from the settings shown when the switch was pressed, so the wanted value is settled
  // before the question and does not shift if the record changes meanwhile.
  const toggle = useOneAtATime(async ({ passwordFree }: BalanceSettings) => {
    const question = '开启后，用余额付款不再输入密码。请保管好手机。'
    // Only switching on is asked about. Switching off goes straight through, and a refusal sends
    // nothing, so the switch stays where it was.
    if (!passwordFree && !(await oru.confirm('开启免密支付', question, '取消', '开启'))) return
    // The second function recognises the change in a record read anew after a lost answer: if it
    // was false before, a fresh true means it was made. The result can be ignored here, since
    // `change` tells the customer of a failure itself.
    await record.change(
      (token) => memberApi.payWithoutPassword(token, !passwordFree),
      (now) => now.passwordFree !== passwordFree,
    )
  })
  return (
    <BasePage title="余额设置" backgroundColor={colors.page}>
      <MemberContent record={record}>
        {(settings) => (
          <>
            <PasswordRow {...settings} />
            <View style={styles.block}>
              <View style={styles.line}>
                <Text style={styles.title}>免密支付</Text>
                <QVSwitch
                  accessibilityLabel="免密支付"
                  unCheckedColor="#d8d8d8"
                  checked={settings.passwordFree}
                  onChange={() => toggle(settings)}
                />
              </View>
              <Text style={styles.tip}>用余额付整单时不用输入密码</Text>
            </View>
          </>
        )}
      </MemberContent>
    </BasePage>
  )
}

/**
 * The balance comes in fen, so 12345 reads ¥123.45. Zero is shown as ¥0.00; only a missing balance
 * is left out. The hint about a missing password hangs on `passwordSetAt` alone.
 */
function PasswordRow({ balance, passwordSetAt }: BalanceSettings) {
  const open = useOneAtATime(() => nav.navigateTo('@/qv/mySetting/password'))
  return (
    <Pressable role="link" aria-label="账户密码" onPress={open} style={styles.password}>
      <Svg width={ypx(20)} height={ypx(20)} viewBox="0 0 24 24" fill="none" stroke="#888" strokeWidth={1.7}>
        <path d="M5.500 10.500h13v10h-13zM8 10.500V7a4 4 0 0 1 8 0v3.500M12 14.500v2.500" />
      </Svg>
      <View style={styles.words}>
        <Text style={styles.passwordTitle}>账户密码</Text>
        {!passwordSetAt && (
          <View style={styles.error}>
            <Svg width={ypx(14)} height={ypx(14)} viewBox="0 0 14 14" fill="none">
              <circle cx="7" cy="7" r="7" fill={colors.brand} />
              <path d="M7 3.500v4.500M7 10v.4" stroke="#fff" strokeWidth={1.6} strokeLinecap="round" />
            </Svg>
            <Text style={styles.errorText}>还没有设置密码</Text>
          </View>
        )}
      </View>
      {balance !== undefined && <Text style={styles.balance}>余额 ¥{(balance / 100).toFixed(2)}</Text>}
      <SettingArrow />
    </Pressable>
  )
}

/**
 * `words` takes the free width and so keeps the balance and the arrow at the right edge. The fixed
 * height of 72 holds the row steady whether or not the hint stands under the title.
 */
const styles = StyleSheet.create({
  password: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(72),
    marginTop: ypx(10),
    paddingHorizontal: ypx(12),
    gap: ypx(8),
    backgroundColor: colors.surface,
  },
  words: { flex: 1, gap: ypx(4) },
  passwordTitle: { fontSize: ypx(14), color: '#888' },
  error: { flexDirection: 'row', alignItems: 'center', gap: ypx(4) },
  errorText: { fontSize: ypx(12), color: colors.brand },
  balance: { fontSize: ypx(12), color: colors.textFaint },
  block: { marginTop: ypx(10), padding: ypx(12), backgroundColor: colors.surface },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: ypx(14), color: '#333' },
  tip: { marginTop: ypx(6), fontSize: ypx(12), color: colors.textFaint },
})
