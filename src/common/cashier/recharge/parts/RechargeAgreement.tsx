import { Pressable, StyleSheet, Text, View } from 'react-native'
import { env } from '@/common/base-core/env'
import { navigatorService } from '@/common/base-core/hostServices'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { shared } from '@/common/cashier/parts/look'
import { CheckMark } from '@/common/cashier/parts/marks'
import { trackClick } from '@/common/cashier/recharge/tracking'
import { hostAddress } from '@/common/network/deployment'
import { oneAtATime } from '@/platform/oneAtATime'

interface RechargeAgreementProps {
  checked: boolean
  showTip: boolean
  onChecked: (checked: boolean) => void
}

const documents = { newegiftcard: '预付卡章程', newegiftcardpurchase: '预付卡购卡协议' }

const openDocument = oneAtATime((type: string, appTitle: string) => {
  trackClick('cashierfloating_seeagreement')
  const query = new URLSearchParams({ type, from: 'app', appTitle, hideTitle: 'false' })
  const h5 = `${hostAddress('login', { test: env.configs.isUat })}CRM/superapp_wechat/lawprivacy.html?${query}`
  return navigatorService.jumpUri?.({ url: `qvapplinkurl://t2/?title=${appTitle}`, body: { h5 } })
})

export function RechargeAgreement({ checked, showTip, onChecked }: RechargeAgreementProps) {
  function flip() {
    trackClick('cashierfloating_checkagreement')
    onChecked(!checked)
  }
  return (
    <View style={shared.row}>
      <Pressable role="checkbox" aria-checked={checked} style={[shared.row, styles.check]} onPress={flip}>
        <CheckMark checked={checked} size={16} />
        <Text style={styles.text}>已阅读并确认接受</Text>
      </Pressable>
      {Object.entries(documents).map(([type, title]) => (
        <Text
          key={type}
          role="link"
          style={[styles.text, styles.link]}
          onPress={() => openDocument(type, title)}
        >
          《{title}》
        </Text>
      ))}
      {showTip && <AgreementTip />}
    </View>
  )
}

function AgreementTip() {
  return (
    <View role="alert" style={styles.tip}>
      <View style={styles.pointer} />
      <Text style={styles.tipText}>请勾选同意协议</Text>
    </View>
  )
}

const tipGrey = '#4a4a4a'

const styles = StyleSheet.create({
  check: { gap: ypx(6) },
  text: { color: colors.textSoft, fontSize: ypx(12), lineHeight: ypx(40) },
  link: { color: colors.kitRed },
  tip: {
    position: 'absolute',
    left: -ypx(8),
    top: -ypx(24),
    borderRadius: ypx(4),
    backgroundColor: tipGrey,
    pointerEvents: 'none',
  },
  tipText: { paddingHorizontal: ypx(10), color: colors.surface, fontSize: ypx(12), lineHeight: ypx(28) },
  pointer: {
    position: 'absolute',
    left: ypx(12),
    bottom: -ypx(4),
    width: ypx(8),
    height: ypx(8),
    backgroundColor: tipGrey,
    transform: [{ rotate: '45deg' }],
  },
})
