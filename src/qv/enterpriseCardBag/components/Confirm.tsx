import { type ReactNode, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'

interface ConfirmProps {
  children: ReactNode
  btnInfo?: { btnText: string; onClick(): void; isActive?: boolean }[]
  maskClick?(): void
}

/** A question over the page. */
export function Confirm({ children, btnInfo = [], maskClick }: ConfirmProps) {
  const layer = useRef<View>(null)
  useFocusInside(layer)
  useBackAction(Boolean(maskClick), () => maskClick?.())
  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      tabIndex={-1}
      style={[StyleSheet.absoluteFill, styles.layer, withoutFocusRing]}
    >
      <Pressable aria-label="关闭" style={[StyleSheet.absoluteFill, styles.mask]} onPress={maskClick} />
      <View style={styles.box}>
        {children}
        <View style={styles.buttons}>
          {btnInfo.map(({ btnText, onClick, isActive }, index) => (
            <Pressable
              key={btnText}
              role="button"
              style={[styles.button, index === 1 && styles.second]}
              onPress={onClick}
            >
              <Text style={[styles.text, isActive && styles.active]}>{btnText}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 100, alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  box: { width: ypx(260), borderRadius: ypx(8), overflow: 'hidden', backgroundColor: '#fff' },
  buttons: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: '#ddd' },
  button: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', width: ypx(130), height: ypx(44) },
  second: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: '#ddd' },
  text: { fontSize: ypx(16), color: '#333' },
  active: { fontWeight: '700', color: '#f70f36' },
})
