/*
 * Draws a slim bar with a bell, one line of text and a button. What it says and what a tap does
 * come from the parent, which also decides whether the bar is there at all.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { drawnPicture } from '@/platform/components/CachedImage'

/**
 * Built once when the module loads and shared by each bar. The strokes are white without a fill,
 * so the bell needs the dark ground of the bar to be seen.
 */
const bell = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32" fill="none" stroke="#fff" stroke-width="2.500" stroke-linecap="round" stroke-linejoin="round"><path d="M7 22c2-2 2-5 2-8a7 7 0 0 1 14 0c0 3 0 6 2 8zM13 26a3 3 0 0 0 6 0"/></svg>',
)

interface SubscribeTipsProps {
  /**
   * Held to one line; what doesn't fit is cut.
   */
  text: string
  button: string
  /**
   * Called by the button alone, as the rest of the bar doesn't react to taps.
   */
  onPress: () => void
}

/** The thin bar that reminds of something worth a tap. */
export function SubscribeTips({ text, button, onPress }: SubscribeTipsProps) {
  return (
    <View style={styles.bar}>
      <NetworkImage src={bell} needDefaultImage={false} style={styles.icon} />
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      <ThrottleButton style={styles.button} onClick={onPress}>
        <Text style={styles.label}>{button}</Text>
      </ThrottleButton>
    </View>
  )
}

/**
 * In a bar 375 wide, the icon with its margins takes 24 and the button with its own 76, which
 * leaves 275 for the text. Longer button words need a wider `button`, whose width is fixed.
 */
const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: ypx(28),
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  icon: { width: ypx(16), height: ypx(16), marginLeft: ypx(6), marginRight: ypx(2) },
  text: { flex: 1, color: colors.surface, fontSize: ypx(12), lineHeight: ypx(16) },
  button: {
    width: ypx(60),
    height: ypx(20),
    marginHorizontal: ypx(8),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(10),
    backgroundColor: colors.kitRed,
  },
  label: { color: colors.surface, fontSize: ypx(12), fontWeight: '500' },
})
