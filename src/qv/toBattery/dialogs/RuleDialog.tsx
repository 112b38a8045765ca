/*
 * Shows the editors' explanation of the exchange in a scrolling area of fixed height. The text
 * comes from the first detail of the configuration; while there is no configuration, a hint about
 * the network takes its place. Every way out calls the caller's onClose with false and the kind of
 * this dialog.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CentredDialog } from '@/qv/mySetting/CentredDialog'
import { type DialogKind, report } from '@/qv/toBattery/useBattery'
import type { BatteryConfig } from '@/qv/toBattery/wire'
import { DialogButton, dialogStyles } from './DialogBox'

interface RuleDialogProps {
  config?: BatteryConfig
  userCode?: string
  onClose(value: boolean, kind: DialogKind): void
}

/** On what terms V-gold becomes charging coupons. */
export function RuleDialog({ config, userCode, onClose }: RuleDialogProps) {
  const close = () => onClose(false, 'rule')
  // Reports the press together with the member's code and then closes. Closing by way of the
  // surrounding dialog calls close directly and so leaves no report.
  function confirm() {
    report('mini_zdkcd_cdcouponexchangenotes_ok_click', userCode)
    close()
  }
  return (
    <CentredDialog label="兑换说明" style={styles.box} onClose={close}>
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          兑换说明
        </Text>
        <ScrollView style={styles.area}>
          <Text style={dialogStyles.text}>
            {config
              ? config.monsterChargingDetailArray?.[0]?.exchangeExplainDesc
              : '兑换说明还没有加载出来，请检查网络。'}
          </Text>
        </ScrollView>
        <DialogButton title="知道了" onPress={confirm} />
      </View>
    </CentredDialog>
  )
}

const styles = StyleSheet.create({
  box: { width: '85%', borderRadius: ypx(14) },
  content: { padding: ypx(20), gap: ypx(14) },
  title: { fontSize: ypx(18), fontWeight: '600', textAlign: 'center', color: colors.text },
  area: { height: ypx(220) },
})
