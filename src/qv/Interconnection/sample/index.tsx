import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { InterconnectFixbar } from '@/qv/Interconnection/InterconnectFixbar'
import { InterconnectionTips } from '@/qv/Interconnection/InterconnectionTips'
import { SitePositions } from '@/qv/Interconnection/SitePositions'
import { subscribeService } from '@/qv/Interconnection/subscribeService'

const WALLET = 'wq_app_mycoupon'

const requests: [showtype: string, title: string, scenKey: string][] = [
  ['tips', '底部提醒', 'wq_wemini_my_membercenter'],
  ['popup', '弹窗提醒', WALLET],
  ['click', '主动开启通知', WALLET],
]

/** For testers: every kind of notice at the positions that the backend has filled. */
export default function NoticeSamplePage() {
  const [outcome, setOutcome] = useState('')
  const ask = (showtype: string, scenKey: string) =>
    subscribeService.requestSubscribeMessage({ showtype, scenKey }, (result) =>
      setOutcome(result ? JSON.stringify(result) : '提醒已结束'),
    )
  return (
    <BasePage
      title="提醒与推荐位"
      disableScroll
      backgroundColor={colors.page}
      renderModelContent={<InterconnectFixbar sitCode="hl_app_my_fixbar" />}
    >
      <InterconnectionTips scenKey={WALLET} />
      <View style={styles.positions}>
        <SitePositions type={['wq_wemini_my_vgold', 'wq_wemini_my_coupon', 'wq_wemini_my_membercenter']} />
      </View>
      {requests.map(([showtype, title, scenKey]) => (
        <Pressable key={showtype} role="button" style={styles.button} onPress={() => ask(showtype, scenKey)}>
          <Text style={styles.text}>{title}</Text>
        </Pressable>
      ))}
      <Text style={styles.outcome}>{outcome}</Text>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  positions: { marginVertical: rpx(24) },
  button: {
    alignItems: 'center',
    marginHorizontal: rpx(24),
    marginBottom: rpx(20),
    padding: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  text: { fontSize: rpx(28), color: colors.text },
  outcome: { marginHorizontal: rpx(24), fontSize: rpx(24), color: colors.textSoft },
})
