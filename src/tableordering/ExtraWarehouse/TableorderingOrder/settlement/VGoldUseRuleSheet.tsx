import { vjinActions } from '@table/state/offers/vjinSlice'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { StoreSheet } from '@/tableordering/ExtraWarehouse/TableorderingOrder/frame/StoreSheet'

const rules = [
  '1. 每笔订单可使用一次V金抵扣，抵扣金额以所选档位为准。',
  '2. 餐品金额达到档位门槛，且待付金额不低于抵扣金额时可用，不找零。',
  '3. 随机立减抽中后立即用于本单，抽取所用的V金不退回。',
  '4. 同桌顾客共用一笔订单，V金由使用人的账户扣除，也只能由本人取消。',
  '5. 订单取消后，抵扣所用的V金将退回账户。',
]

const close = () => store.dispatch(vjinActions.setVTips(false))

/** How V-gold can be spent on an order. */
export function VGoldUseRuleSheet() {
  const isOpen = useAppSelector(({ vjin }) => vjin.vTips)
  return (
    <StoreSheet isOpen={isOpen} onClose={close}>
      <View role="region" aria-label="V金使用规则" style={[look.sheet, styles.sheet]}>
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            V金使用规则
          </Text>
          <Pressable role="button" aria-label="关闭" style={styles.close} onPress={close}>
            <CloseDisc />
          </Pressable>
        </View>
        <ScrollView style={styles.body}>
          <Text style={styles.lead}>使用V金抵扣订单金额前，请先阅读以下规则：</Text>
          {rules.map((rule) => (
            <Text key={rule} style={styles.text}>
              {rule}
            </Text>
          ))}
        </ScrollView>
        <SafeArea />
      </View>
    </StoreSheet>
  )
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: ypx(17.5), borderTopRightRadius: ypx(17.5) },
  header: { height: ypx(62), alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: ypx(17), fontWeight: '700', color: ink.strong },
  close: { position: 'absolute', right: ypx(16), width: ypx(22), height: ypx(22) },
  body: { maxHeight: ypx(400), paddingHorizontal: ypx(16) },
  lead: { marginBottom: ypx(8), fontSize: ypx(13), fontWeight: '500', color: ink.strong },
  text: { marginBottom: ypx(10), fontSize: ypx(14), lineHeight: ypx(20), color: '#555555' },
})
