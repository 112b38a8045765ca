import { type Ref, useImperativeHandle, useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import {
  ModalTip,
  type ModalTipHandle,
  type TipContent,
} from '@/qv/common-components/common/modal-layer/ModalTip'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { type Replacement, replacementLines } from '@/qv/ordering/menu/cart/replacement'

/** Asks whether another product may take the place of the sold-out one that a coupon grants. */
export default function BakChangeModal({ ref }: { ref?: Ref<Layer<Replacement & TipContent>> }) {
  const tip = useRef<ModalTipHandle>(null)
  useImperativeHandle(
    ref,
    () => ({
      openAction({ mainProduct, bakProduct, ...options }: Replacement & TipContent) {
        const contentView = <BakChangeItem mainProduct={mainProduct} bakProduct={bakProduct} />
        tip.current?.openAction({ ...options, contentView })
      },
      closeAction: () => tip.current?.closeAction(),
    }),
    [],
  )
  return <ModalTip ref={tip} />
}

function BakChangeItem(replacement: Replacement) {
  const picture = DataControl.combineImageUrl(replacement.bakProduct?.imageUrlNew?.S)
  return (
    <View style={styles.item}>
      <NetworkImage src={picture} mode="aspectFill" needDefaultImage={false} style={styles.picture} />
      <ScrollView style={styles.lines} showsVerticalScrollIndicator={false}>
        {replacementLines(replacement).map((line, index) => (
          <Text key={index} style={styles.line}>
            {line}
          </Text>
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', paddingTop: rpx(24) },
  picture: { width: rpx(124), height: rpx(120), backgroundColor: colors.page },
  lines: { flex: 1, marginLeft: rpx(10) },
  line: { fontSize: rpx(24), lineHeight: rpx(28), color: colors.textSoft },
})
