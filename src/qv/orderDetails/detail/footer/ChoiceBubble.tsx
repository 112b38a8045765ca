import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { isIOS, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useTransition } from '@/platform/motion'
import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import type { IconButton } from './iconButtons'

interface ChoiceBubbleProps {
  /** From the bottom up. */
  choices: IconButton[]
  labelOf(choice: IconButton): string
  onChoose(name: ButtonKey): void
  onClose(): void
}

/** The buttons for which the footer has no room. */
export function ChoiceBubble({ choices, labelOf, onChoose, onClose }: ChoiceBubbleProps) {
  const bubble = useRef<View>(null)
  const [closed, setClosed] = useState(false)
  const close = () => setClosed(true)
  useBackAction(!closed, close)
  const away = { opacity: 0, transform: 'translateY(8px)' }
  useTransition(bubble, { away, duration: 160, closed, onGone: onClose })
  return (
    <>
      <Pressable role="button" aria-label="收起" onPress={close} style={StyleSheet.absoluteFill} />
      <View ref={bubble} role="menu" style={styles.bubble}>
        {choices.map((choice, place) => (
          <Pressable
            key={choice.name}
            role="menuitem"
            onPress={() => onChoose(choice.name)}
            style={[styles.choice, place > 0 && styles.ruled]}
          >
            <Text style={styles.label}>{labelOf(choice)}</Text>
          </Pressable>
        ))}
        <View style={styles.pointer} />
      </View>
    </>
  )
}

const dark = 'rgba(0, 0, 0, 0.78)'

const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    left: ypx(14),
    bottom: ypx(isIOS ? 69 : 64),
    marginBottom: ypx(6),
    flexDirection: 'column-reverse',
    paddingHorizontal: ypx(8),
    borderRadius: ypx(8),
    backgroundColor: dark,
    // It may lie over the offer of a reminder, which is as dark.
    backdropFilter: 'blur(12px)',
  },
  choice: { minWidth: ypx(74), minHeight: ypx(38), alignItems: 'center', justifyContent: 'center' },
  ruled: { borderBottomWidth: 0.5, borderColor: 'rgba(255, 255, 255, 0.2)' },
  label: { color: colors.surface, fontSize: ypx(13) },
  pointer: {
    position: 'absolute',
    top: '100%',
    left: ypx(14),
    width: ypx(12),
    height: ypx(6),
    backgroundColor: dark,
    clipPath: 'polygon(0 0, 100% 0, 50% 100%)',
  },
})
