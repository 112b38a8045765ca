/*
 * Shows the refund rule in a sheet on a sliding layer. The caller owns the ref and works the layer
 * through it; the close button reads the same ref at the tap, as it is null until the layer is
 * mounted.
 */
import type { RefObject } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { PopupTitle, popupSheet } from './PopupTitle'

export function RefundRuleLayer({ ref, rule }: { ref: RefObject<SlideLayerHandle | null>; rule?: string }) {
  return (
    <SlideLayer ref={ref}>
      <View style={[popupSheet, styles.sheet]}>
        <PopupTitle title="退款规则" closeAction={() => ref.current?.closeAction()} />
        <ScrollView style={styles.area}>
          <Text style={styles.rule}>{rule}</Text>
        </ScrollView>
      </View>
    </SlideLayer>
  )
}

/**
 * A rule higher than 418 units scrolls under the fixed title.
 */
const styles = StyleSheet.create({
  sheet: { paddingBottom: ypx(59) },
  area: { maxHeight: ypx(418), marginTop: ypx(12) },
  rule: {
    marginHorizontal: ypx(16),
    color: '#333333',
    fontSize: ypx(14),
    lineHeight: ypx(20),
    textAlign: 'justify',
  },
})
