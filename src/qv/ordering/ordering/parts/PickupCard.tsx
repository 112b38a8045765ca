import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { callPhone } from '@/common/base-core/callPhone'
import { rpx } from '@/common/base-core/metrics'
import { look } from '@/qv/common-components/business/bill/look'
import call from '@/qv/ordering/ordering/pictures/call.svg'

/** How a carry-out order is fetched, with the store's phone at hand. */
export function PickupCard({ phone }: { phone?: string }) {
  return (
    <View style={[look.card, look.row, styles.card]}>
      <Text style={look.title}>取餐方式</Text>
      <Text style={[look.note, styles.value]}>凭取餐码至柜台领取</Text>
      {phone ? (
        <Pressable role="button" style={[look.row, styles.call]} onPress={() => callPhone(phone)}>
          <Image source={{ uri: call }} style={styles.picture} />
          <Text style={styles.callText}>联系餐厅</Text>
        </Pressable>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { height: rpx(100) },
  value: { flex: 1, textAlign: 'right', lineHeight: rpx(42) },
  call: { height: '100%', gap: rpx(8), marginLeft: rpx(20) },
  picture: { width: rpx(48), height: rpx(48) },
  callText: { fontSize: rpx(24), color: '#D32E3D' },
})
