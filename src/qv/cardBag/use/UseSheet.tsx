/*
 * Gives the coupon sheets their common look: a layer with a centred title, a close button and
 * whatever content the caller puts in. It keeps no state of its own. Opening and closing go
 * through the ref to the layer beneath, and the close button takes the same path as a caller's
 * `closeAction`.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'

/**
 * Callers get only these two of the layer's methods, so the layer can change in the rest without
 * touching them.
 */
export type UseSheetHandle = Pick<SlideUpLayerHandle, 'openAction' | 'closeAction'>

/** The frame of the sheets that say how a coupon is used. */
export function UseSheet({
  ref,
  title,
  children,
}: {
  ref: Ref<UseSheetHandle>
  title: string
  children: ReactNode
}) {
  const layer = useRef<SlideUpLayerHandle>(null)
  // Does nothing while the layer is not mounted.
  const closeAction = () => layer.current?.closeAction()
  // There is no dependency list, so the handle is made anew at each render. A caller should read
  // it from its ref at the time of the call, as both sheets do.
  useImperativeHandle(ref, () => ({ openAction: () => layer.current?.openAction(), closeAction }))
  return (
    <SlideUpLayer ref={layer} layerType="SLIDE_DOWN_UP">
      <View role="dialog" aria-label={title} style={styles.sheet}>
        <View style={styles.header}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Pressable role="button" aria-label="关闭" style={styles.close} onPress={closeAction}>
            <X size={22} lineWidth={14} color={colors.textFaint} accessibilityLabel="" />
          </Pressable>
        </View>
        {children}
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    alignItems: 'center',
    paddingBottom: ypx(40),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  header: { width: '100%', height: ypx(63), alignItems: 'center', justifyContent: 'center' },
  title: { maxWidth: ypx(290), fontSize: ypx(16), fontWeight: '500', color: '#111' },
  close: { position: 'absolute', top: ypx(12), right: ypx(12) },
})
