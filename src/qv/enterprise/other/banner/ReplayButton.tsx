/*
 * Draws a small pill over a slide and passes its press on; what starts again is up to the caller.
 */
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

interface ReplayButtonProps {
  position?: StyleProp<ViewStyle>
  onPress(): void
}

/** Plays an animation or a film once more. */
export function ReplayButton({ position, onPress }: ReplayButtonProps) {
  // position comes last in the style array and so wins field by field: { top: ypx(226) } replaces
  // the top of 160 and leaves the left of 14 as it is.
  return (
    <Pressable role="button" aria-label="重播" style={[styles.button, position]} onPress={onPress}>
      <Svg width={ypx(10)} height={ypx(10)} viewBox="0 0 20 20" fill="none" stroke="#fff" strokeWidth={2.4}>
        <path d="M16.5 6.5A8 8 0 1 0 18 10M17 1.5V7H11.5" strokeLinecap="round" strokeLinejoin="round" />
      </Svg>
      <Text style={styles.text}>再看一次</Text>
    </Pressable>
  )
}

/**
 * The radius of 10 is half the height of 20, which makes the ends round.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: ypx(160),
    left: ypx(14),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(3),
    width: ypx(65),
    height: ypx(20),
    borderWidth: ypx(1),
    borderColor: colors.surface,
    borderRadius: ypx(10),
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
  },
  text: { fontSize: ypx(10), color: colors.surface },
})
