import { useMemo, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import type { LayerName } from '@/qv/ordering/core/flowValues'
import { useGlobalCompRef } from '@/qv/ordering/core/layerHooks'
import type { CartLine } from '@/qv/ordering/state/cart/cartLine'

interface PackingFee {
  packageItem?: CartLine
  packingFeeDesc?: string
}

/** Explains the cart's packing charge. */
export function PackageFeeLayerView({ name }: { name: LayerName }) {
  const layer = useRef<SlideLayerHandle>(null)
  const handle = useMemo(() => {
    const closeAction = () => layer.current?.closeAction()
    return {
      openAction: (fee: PackingFee) =>
        layer.current?.openAction(<Explanation {...fee} onClose={closeAction} />),
      closeAction,
      isVisible: () => layer.current?.isLayerVisible() ?? false,
    }
  }, [])
  useGlobalCompRef(name, handle)
  return <SlideLayer ref={layer} />
}

function Explanation({ packageItem, packingFeeDesc, onClose }: PackingFee & { onClose(): void }) {
  return (
    <View style={styles.sheet}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          包装费说明
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="关闭"
          style={styles.close}
          onPress={onClose}
        >
          <QVIcon type="close" size={48} color={colors.textSoft} />
        </Pressable>
      </View>
      <ScrollView style={styles.scroller} showsVerticalScrollIndicator={false}>
        {packageItem && (
          <View style={styles.row}>
            <Text style={styles.text}>{packageItem.nameCN}</Text>
            <Text style={styles.text}>{`¥${packageItem.showPriceInfo.price}`}</Text>
          </View>
        )}
        <Text style={[styles.text, styles.description]}>{packingFeeDesc}</Text>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  sheet: {
    justifyContent: 'space-between',
    paddingBottom: rpx(40),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  header: { alignItems: 'center', justifyContent: 'center', height: rpx(104) },
  title: { fontSize: rpx(32), fontWeight: '600', color: '#111111' },
  close: { position: 'absolute', right: 0, padding: rpx(24) },
  scroller: { height: rpx(1132) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: rpx(60),
    paddingHorizontal: rpx(32),
    backgroundColor: '#F8F8F8',
  },
  text: { fontSize: rpx(28), color: '#373839' },
  description: { marginTop: rpx(32), paddingHorizontal: rpx(32), lineHeight: rpx(44) },
})
