import { type ReactNode, useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, type View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { playSteps } from '@/platform/motion'

const bounce = [
  { look: { transform: 'scale(1.14)' }, duration: 120 },
  { look: { transform: 'scale(1)' }, duration: 180 },
]

interface CartButtonProps {
  count: number
  disabled?: boolean
  /** For a cart that unfolds. */
  isOpen?: boolean
  onPress(): void
  /** The cart's picture. */
  children: ReactNode
}

/** The cart with the number of its dishes. It leaps when there are more. */
export function CartButton({ count, disabled, isOpen, onPress, children }: CartButtonProps) {
  const picture = useRef<View>(null)
  const before = useRef(count)
  useEffect(() => {
    if (count > before.current) playSteps(picture.current, bounce)
    before.current = count
  }, [count])
  return (
    <Pressable
      ref={picture}
      accessibilityRole="button"
      accessibilityLabel={`购物车，${count}件餐品`}
      aria-expanded={isOpen}
      disabled={disabled}
      onPress={onPress}
    >
      {children}
      {count > 0 && <Text style={styles.count}>{count > 99 ? '99+' : count}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  count: {
    position: 'absolute',
    top: rpx(-4),
    right: rpx(-8),
    minWidth: rpx(38),
    paddingHorizontal: rpx(6),
    borderWidth: rpx(3),
    borderColor: colors.surface,
    borderRadius: rpx(20),
    backgroundColor: '#222222',
    fontSize: rpx(22),
    lineHeight: rpx(32),
    fontWeight: '600',
    color: colors.surface,
    textAlign: 'center',
  },
})
