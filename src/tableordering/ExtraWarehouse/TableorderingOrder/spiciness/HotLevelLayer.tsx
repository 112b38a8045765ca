import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import type { TableMenuItem } from '@table/wire/menuItem'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ink } from '@/qv/common-components/business/bill/look'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'

export type HotLevelAction = 'add' | 'minus'

interface OpenOptions {
  dataList?: TableMenuItem[]
  onToggleHotLevel?(kind: HotLevelAction, item: TableMenuItem): unknown
  /** The layer has closed, whoever closed it. */
  onClose?(): void
}

export interface HotLevelHandle {
  openAction(options?: OpenOptions): void
  closeAction(): void
}

/** Asks how hot the hot dishes shall be: once for the whole order. */
export function HotLevelLayer({ ref, zIndex }: { ref: Ref<HotLevelHandle>; zIndex?: number }) {
  const layer = useRef<SlideUpLayerHandle>(null)
  const [{ dataList = [], onToggleHotLevel, onClose }, setOptions] = useState<OpenOptions>({})
  const closeAction = () => layer.current?.closeAction()
  useImperativeHandle(ref, () => ({
    openAction(options = {}) {
      setOptions(options)
      layer.current?.openAction()
    },
    closeAction,
  }))
  const choose = useOneAtATime(async (item: TableMenuItem) => onToggleHotLevel?.('add', item))
  return (
    <SlideUpLayer ref={layer} layerType="SLIDE_DOWN_UP" backToClose={false} zIndex={zIndex} onClose={onClose}>
      <View role="region" aria-label="选择辣度" style={styles.panel}>
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            请选择辣度
          </Text>
          <Pressable role="button" aria-label="关闭" style={styles.close} onPress={closeAction}>
            <CloseDisc />
          </Pressable>
        </View>
        {dataList.map((item) => (
          <Pressable key={item.linkId} role="button" style={styles.level} onPress={() => choose(item)}>
            <Image source={{ uri: getMenuItemImageS(item) }} style={styles.picture} />
            <Text style={styles.name}>{getSingleShowName(item)}</Text>
            <Text style={styles.choose}>选择</Text>
          </Pressable>
        ))}
        <SafeArea />
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  panel: {
    width: '100%',
    paddingBottom: ypx(12),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  header: { height: ypx(56), alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: ypx(17), fontWeight: '600', color: ink.strong },
  close: { position: 'absolute', right: ypx(16) },
  level: { flexDirection: 'row', alignItems: 'center', height: ypx(64), paddingHorizontal: ypx(16) },
  picture: { width: ypx(44), height: ypx(44), marginRight: ypx(12) },
  name: { flex: 1, fontSize: ypx(15), color: ink.strong },
  choose: {
    width: ypx(60),
    borderRadius: ypx(14),
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: ypx(13),
    lineHeight: ypx(28),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
})
