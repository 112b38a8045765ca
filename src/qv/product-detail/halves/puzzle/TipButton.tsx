/*
 * Draws the tag beside a half: an arrow that is there at once and a pill that fades in after it,
 * with the words of the name stacked on lines of their own. One flag decides whether the tag is a
 * button with a cross or a plain label.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { TagArrow } from './pictures'
import { useMotion } from './useMotion'

interface TipButtonProps {
  text: string
  isRight: boolean
  /**
   * Left out or passed on as undefined it counts as true, so a parent must pass false to get the
   * plain label.
   */
  showCloseBtn?: boolean
  reset(): void
}

/** Names the taste on a half; a tap takes it off, unless the half is only shown. */
export function TipButton({ text, isRight, showCloseBtn = true, reset }: TipButtonProps) {
  // The pill stays transparent through the 500 ms delay, as `useMotion` fills both ways, and is
  // fully there after 900 ms. This runs once per mount; a change of text alone does not repeat it.
  const pill = useMotion(true, [{ opacity: 0 }, { opacity: 1 }], { delay: 500, duration: 400 })
  return (
    <Pressable
      role={showCloseBtn ? 'button' : undefined}
      aria-label={showCloseBtn ? `移除${text}` : text}
      disabled={!showCloseBtn}
      style={[styles.tag, isRight ? styles.right : styles.left]}
      onPress={reset}
    >
      <TagArrow isRight={isRight} />
      <View ref={pill} style={styles.pill}>
        <View>
          {text.split(' ').map((word) => (
            <Text key={word} numberOfLines={1} style={styles.word}>
              {word}
            </Text>
          ))}
        </View>
        {showCloseBtn && (
          <View style={styles.close}>
            <QVIcon type="close" size={30} color={colors.surface} />
          </View>
        )}
      </View>
    </Pressable>
  )
}

/**
 * The negative offsets push each tag 60 past the outer edge of its half.
 */
const styles = StyleSheet.create({
  tag: { position: 'absolute' },
  left: { top: '60%', left: rpx(-60) },
  right: { top: '24%', right: rpx(-60) },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    padding: rpx(6),
    paddingLeft: rpx(16),
    borderRadius: rpx(22),
    backgroundColor: colors.mask,
  },
  word: { maxWidth: rpx(200), fontSize: rpx(24), lineHeight: rpx(32), color: colors.surface },
  close: {
    width: rpx(32),
    height: rpx(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(16),
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
})
