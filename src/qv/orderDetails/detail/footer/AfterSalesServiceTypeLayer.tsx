import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import { trackClick } from '@/qv/orderDetails/tracking'
import { type IconButton, labelOf } from './iconButtons'

export interface AfterSalesLayerHandle {
  openAction(offer: { subBtnList: IconButton[] }): void
}

const closedBy = { mark: '1', back: '2', choice: '3' }

const reportClose = (type: string) => trackClick('aftersalesservicetype_close', { type })

interface LayerProps {
  ref: Ref<AfterSalesLayerHandle>
  onChoose(name: ButtonKey): void
}

/** Asks what kind of after-sales service is wanted. */
export function AfterSalesServiceTypeLayer({ ref, onChoose }: LayerProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  const [subBtnList, setList] = useState<IconButton[]>([])
  useImperativeHandle(ref, () => ({
    openAction(offer) {
      setList(offer.subBtnList)
      layer.current?.openAction()
    },
  }))

  function closeAction(type: string) {
    reportClose(type)
    layer.current?.closeAction()
  }
  function choose(name: ButtonKey) {
    closeAction(closedBy.choice)
    onChoose(name)
  }
  return (
    <SlideUpLayer ref={layer} onBackClose={() => reportClose(closedBy.back)}>
      <View style={styles.sheet}>
        <Text style={styles.title}>请选择售后类型</Text>
        {subBtnList.map((entry) => (
          <Pressable key={entry.name} role="button" onPress={() => choose(entry.name)} style={styles.entry}>
            <Text style={styles.label}>{labelOf(entry)}</Text>
          </Pressable>
        ))}
        <Pressable
          role="button"
          aria-label="关闭"
          onPress={() => closeAction(closedBy.mark)}
          style={styles.close}
        >
          <CloseDisc />
        </Pressable>
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    width: ypx(375),
    alignItems: 'center',
    gap: ypx(12),
    paddingTop: ypx(18),
    paddingBottom: ypx(20) + SAFE_BOTTOM_HEIGHT,
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { marginBottom: ypx(8), color: colors.text, fontSize: ypx(17), fontWeight: '500' },
  entry: {
    width: ypx(311),
    height: ypx(46),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(8),
    backgroundColor: '#f6f6f6',
  },
  label: { color: '#333333', fontSize: ypx(15) },
  close: { position: 'absolute', top: ypx(17), right: ypx(16) },
})
