/*
 * Lays a reading panel over its parent: a see-through strip on top closes it, and below come a bar
 * with the title between two buttons, and the scrolling text. It holds no state, so its owner
 * decides what going back and closing do, and when the panel is unmounted.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { Arrow, X } from '@/common/base-components/icons'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface Link {
  /**
   * Drawn as a text nested in the text around it, so a link wraps with the words beside it.
   */
  text: string
  onClick: () => void
}

interface FloatLayoutContentProps {
  title: string
  /** The text, in which links may stand. */
  body: readonly (string | Link)[]
  /**
   * Called by the arrow alone; the cross and the strip above the panel both call `onClose`.
   */
  onBack: () => void
  onClose: () => void
}

/** A panel with a text to read, such as the rules of an offer, that leaves a strip of its page to tap on. */
export function FloatLayoutContent({ title, body, onBack, onClose }: FloatLayoutContentProps) {
  // The strip is hidden from assistive technology and left out of the tab order, as the cross does
  // the same for those users.
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <Pressable aria-hidden tabIndex={-1} style={styles.closeArea} onPress={onClose} />
      <View style={styles.panel}>
        <View style={styles.bar}>
          <ThrottleButton accessibilityLabel="返回" style={styles.button} onClick={onBack}>
            <Arrow size={20} color={colors.textFaint} lineWidth={20} />
          </ThrottleButton>
          <Text style={styles.title} numberOfLines={1}>
            {title}
          </Text>
          <ThrottleButton accessibilityLabel="关闭" style={styles.button} onClick={onClose}>
            <X size={24} color={colors.textFaint} lineWidth={12} />
          </ThrottleButton>
        </View>
        <ScrollView contentContainerStyle={styles.content}>
          <Text style={styles.text}>
            {body.map((part, position) =>
              typeof part === 'string' ? (
                part
              ) : (
                <Text key={position} accessibilityRole="link" style={styles.link} onPress={part.onClick}>
                  {part.text}
                </Text>
              ),
            )}
          </Text>
        </ScrollView>
        <View style={styles.filler} />
      </View>
    </View>
  )
}

/**
 * The strip takes `rpx(200)` and the panel, with `flex: 1`, the rest. Both buttons are `rpx(80)`
 * wide, which centres the title between them on the panel; a change to one width alone would shift
 * it.
 */
const styles = StyleSheet.create({
  layer: { zIndex: 300 },
  closeArea: { height: rpx(200) },
  panel: {
    flex: 1,
    paddingTop: rpx(20),
    borderTopLeftRadius: rpx(20),
    borderTopRightRadius: rpx(20),
    backgroundColor: colors.surface,
  },
  bar: { flexDirection: 'row', alignItems: 'center', height: rpx(80) },
  button: { width: rpx(80), height: rpx(80), alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, textAlign: 'center', fontSize: rpx(32), color: '#333' },
  content: { paddingHorizontal: rpx(20), paddingBottom: rpx(50) },
  text: { fontSize: rpx(28), lineHeight: rpx(44), color: '#333' },
  link: { color: '#e21600' },
  filler: { height: screen.iphoneXBottomHolderHeight, backgroundColor: colors.surface },
})
