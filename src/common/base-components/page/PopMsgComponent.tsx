/*
 * Lays a box with an optional title, a message and the caller's children over the whole of its
 * parent. It knows no open or closed state: it is there as long as the caller draws it, and
 * `onCloseBtnClick` only reports the wish to close.
 */
import { type ReactNode, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors, layers } from '@/common/base-core/theme'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'

interface PopMsgProps {
  title?: string
  content?: string
  /** A long message scrolls inside its box. */
  canScrollContent?: boolean
  /**
   * Without it the layer still covers the page, but nothing here calls `onCloseBtnClick`, so the
   * children must offer the way out.
   */
  mask?: boolean
  onCloseBtnClick?: () => void
  children?: ReactNode
}

/** A message box in the middle of the page. */
export function PopMsgComponent(props: PopMsgProps) {
  const { title, content, canScrollContent, mask = false, onCloseBtnClick, children } = props
  const layer = useRef<View>(null)
  useFocusInside(layer)
  const message = <Text style={styles.message}>{content}</Text>
  // The dialog is announced by its title, or by its message when it has none. The mask comes
  // before the box, so a press on the box does not reach it, and it is kept out of the tab order
  // and hidden from screen readers.
  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      aria-label={title || content}
      tabIndex={-1}
      style={[StyleSheet.absoluteFill, styles.layer, withoutFocusRing]}
    >
      {mask && (
        <Pressable
          aria-hidden
          tabIndex={-1}
          style={[StyleSheet.absoluteFill, styles.mask]}
          onPress={onCloseBtnClick}
        />
      )}
      <View style={styles.box}>
        <View style={styles.column}>
          {Boolean(title) && <Text style={styles.title}>{title}</Text>}
          {canScrollContent && content ? (
            <ScrollView style={styles.scroller} showsVerticalScrollIndicator={false}>
              {message}
            </ScrollView>
          ) : (
            message
          )}
          {children}
        </View>
      </View>
    </View>
  )
}

/**
 * Before scaling by `ypx`, the scroller's height of 200 holds nine message lines of 22, which make
 * 198; a longer text scrolls.
 */
const styles = StyleSheet.create({
  layer: { zIndex: layers.popMessage, alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  box: {
    width: '88%',
    paddingHorizontal: ypx(10),
    backgroundColor: colors.surface,
    borderWidth: ypx(0.5),
    borderColor: '#e4e3e3',
    borderRadius: ypx(2.5),
  },
  column: { alignItems: 'center', marginTop: ypx(10), marginBottom: ypx(30) },
  title: {
    marginVertical: ypx(10),
    marginHorizontal: ypx(20),
    fontSize: ypx(17),
    fontWeight: 'bold',
    color: '#d93035',
    textAlign: 'center',
  },
  scroller: { maxHeight: ypx(200) },
  message: {
    marginHorizontal: ypx(20),
    marginBottom: ypx(20),
    fontSize: ypx(16),
    lineHeight: ypx(22),
    color: '#404040',
  },
})
