import { type Ref, useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { register } from '@/common/base-core/moduleRegistry'
import { ComboGifToast } from '@/qv/common-components/common/detail-float-layout/ComboGifToast'

export interface GiftoastHandle {
  /** Does nothing while it is shown. */
  showToast(): void
}

/** Says for two seconds that the diner's way to have a product is remembered. */
export function Giftoast({ ref }: { ref?: Ref<GiftoastHandle> }) {
  const [isShown, setShown] = useState(false)
  useImperativeHandle(ref, () => ({ showToast: () => setShown(true) }), [])
  return (
    isShown && (
      <View style={[StyleSheet.absoluteFill, styles.layer]}>
        <ComboGifToast onEnd={() => setShown(false)} />
      </View>
    )
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 100, pointerEvents: 'none' },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentGiftoast', { default: Giftoast })
