/*
 * Shows a dialog that lists the cart items that will be removed and those whose offers have
 * changed, with buttons set by the caller. Each page registers its own handle under a name built
 * from `page`. Calling `openAction` stores the options. The dialog is rendered from them, and an
 * effect then opens the layer. The options stay in the state after closing, until another list
 * replaces them or the page goes.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ink } from '@/qv/common-components/business/bill/look'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import {
  FadeInOutLayer,
  type FadeInOutLayerHandle,
} from '@/qv/common-components/common/modal-layer/FadeInOutLayer'
import { useGlobalCompRef } from '@/qv/ordering/core/layerHooks'
import type { InvalidModalOptions } from '@/qv/ordering/state/cart/invalidItems'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { InvalidItemRow } from './InvalidItemRow'

/** A page's dialog about what the server has changed in the cart. The cart opens the one of the page on top. */
export function InvalidItemModal({ page }: { page: string }) {
  const layer = useRef<FadeInOutLayerHandle>(null)
  const [options, setOptions] = useState<InvalidModalOptions>()
  // Kept in state so that the registered handle stays the same object. `openAction` is the state
  // setter itself, so each opening needs a new options object: the same one again would change
  // nothing and the effect would not run.
  const [handle] = useState({ openAction: setOptions, closeAction: () => layer.current?.closeAction() })
  useGlobalCompRef(`${page}_invalid_modal_tip`, handle)
  // The layer exists only after a render with options, so it cannot be opened from `openAction`
  // directly. The cleanup calls `onClose` of the options that are being left, not of the new ones.
  // The layer is given the same callback, so `onClose` should bear being called more than once.
  useEffect(() => {
    if (options) layer.current?.openAction()
    // The next list takes its place, or the page goes.
    return () => options?.onClose?.()
  }, [options])

  // Without a key there is nothing to list, and the effect finds no layer to open. The key is also
  // set on the scroll view, so a new list starts at its top.
  if (!options?.invalidInfo.key) return null
  const { invalidInfo, buttons, backToClose = false } = options
  const { delTitle = '【以下餐品或优惠将移除】', retainTitle = '【以下餐品优惠发生变动】' } = options
  return (
    <FadeInOutLayer
      ref={layer}
      backToClose={backToClose}
      onClose={options.onClose}
      containerStyle={styles.box}
    >
      <ScrollView key={invalidInfo.key} style={styles.lists}>
        <Group title={delTitle} items={invalidInfo.delItems} />
        <Group title={retainTitle} items={invalidInfo.retainItems} />
      </ScrollView>
      <View style={styles.buttons}>
        {buttons.map(({ title, isConfirm, handler }) => (
          <QVButton
            key={title}
            title={title}
            bordered={!isConfirm}
            style={styles.button}
            onClick={() => {
              // Closing comes first, so that a handler which opens the next dialog is not followed
              // by this close.
              handle.closeAction()
              handler?.()
            }}
          />
        ))}
      </View>
    </FadeInOutLayer>
  )
}

function Group({ title, items = [] }: { title: string; items?: InvalidItem[] }) {
  // An empty group leaves out its heading too. In the keys below, the index tells apart lines with
  // the same `linkId`.
  if (items.length === 0) return null
  return (
    <>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {items.map((item, index) => (
        <InvalidItemRow key={`${item.linkId}_${index}`} item={item} />
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  box: {
    width: rpx(640),
    padding: rpx(32),
    paddingTop: rpx(16),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  lists: { maxHeight: rpx(720) },
  title: {
    marginVertical: rpx(24),
    textAlign: 'center',
    fontSize: rpx(32),
    fontWeight: '500',
    color: ink.strong,
  },
  buttons: { flexDirection: 'row', gap: rpx(24), marginTop: rpx(32) },
  button: { flex: 1, height: rpx(80) },
})
