import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { modify } from '@/qv/orderDetails/detail/actions/modify'
import { buyAgain } from '@/qv/orderDetails/detail/actions/orderMore'
import { ORDER_EVENTS } from '@/qv/orderDetails/model/constants'
import { wasModified } from '@/qv/orderDetails/state/modifyOrder'
import { trackClick } from '@/qv/orderDetails/tracking'
import type { Hint, HintAction } from './hints'

async function modifyInstead() {
  if (await wasModified()) oru.showToast('您已修改了订单，不能重复修改哦')
  else await modify({ inPlaceOfThisPage: true })
}

const actions: Record<HintAction, () => Promise<unknown>> = {
  async 追加商品() {
    await nav.navigateBack()
    eventCenter.trigger(ORDER_EVENTS.APPEND)
  },
  async 继续下单() {
    eventCenter.trigger(ORDER_EVENTS.NEED_REBUY, () => buyAgain({ withDishes: false }))
    await nav.navigateBack()
  },
  去备注: modifyInstead,
  修改联系方式: modifyInstead,
}

export function HintBox({ hint: [hint, action, note] }: { hint: Hint }) {
  const follow = useOneAtATime(() => {
    trackClick('cancelreason_hint', { action })
    return actions[action]()
  })
  return (
    <Pressable role="button" onPress={follow} style={styles.box}>
      <View style={styles.line}>
        <Text style={styles.text}>
          {hint}
          <Text style={styles.action}>{action}</Text>
        </Text>
        <QVIcon type="arrow-right" size={24} color={colors.kitRed} />
      </View>
      {note && <Text style={styles.text}>{note}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { marginBottom: ypx(4), padding: ypx(10), borderRadius: ypx(8), backgroundColor: '#f6f6f6' },
  line: { flexDirection: 'row', alignItems: 'center' },
  text: { color: colors.textSoft, fontSize: ypx(12), lineHeight: ypx(18) },
  action: { color: colors.kitRed, fontWeight: '500' },
})
