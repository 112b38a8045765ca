import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { fieldsOf } from '@/common/network/unpacked'
import { QVOrderItem } from '@/qv/common-components/advanced/QVOrderItem'
import { getVipLevelIcon } from '@/qv/common-components/advanced/vipLevel'
import { look } from '@/qv/common-components/business/bill/look'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import type { CartLine } from '@/qv/ordering/state/cart/cartLine'
import { linePrice } from './linePrice'

export function OrderedLine({ line }: { line: CartLine }) {
  const { nameCN, imgUrl, quantity, price, realPrice, extendInfoStr, extValue } = line
  const { vipLevel, primeTag } = fieldsOf<Record<string, string>>(extValue)
  return (
    <View style={styles.line}>
      <QVNetImage src={imgUrl} style={styles.picture} />
      <View style={styles.texts}>
        <QVOrderItem
          title={nameCN}
          tagSize="small"
          primeTag={primeTag}
          vipLevelIcon={getVipLevelIcon(vipLevel)}
          priceProps={linePrice(realPrice * quantity, price * quantity)}
        />
        {Boolean(extendInfoStr) && <Text style={[look.note, styles.choices]}>{extendInfoStr}</Text>}
        <Text style={look.note}>×{quantity}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: rpx(20), paddingBottom: rpx(24) },
  picture: { width: rpx(112), height: rpx(112), borderRadius: rpx(12), overflow: 'hidden' },
  texts: { flex: 1, gap: rpx(4) },
  choices: { marginRight: rpx(80), fontSize: rpx(22), lineHeight: rpx(32) },
})
