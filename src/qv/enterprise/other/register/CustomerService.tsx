/*
 * Offers customer service in one of two shapes, a floating round button or a small box in a bar
 * near the bottom. Both call the same onCSClick and share the drawn headset, and the caller picks
 * the shape by customeClass.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

interface CustomerServiceProps {
  /** A round button beside the form, or a bar below the result. */
  customeClass: 'box' | 'squre'
  onCSClick(): void
}

export function CustomerService({ customeClass, onCSClick }: CustomerServiceProps) {
  // The odd spelling is the value that the register page passes while the form is open, so both
  // places have to change together. Despite the word, the button is a circle.
  if (customeClass === 'squre') {
    return (
      <Pressable role="button" aria-label="联系客服" style={styles.round} onPress={onCSClick}>
        <Sign width={22} height={23} />
        <Text style={styles.caption}>客服</Text>
      </Pressable>
    )
  }
  // The bar spans the width just to centre the box; the box alone can be pressed.
  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label="联系客服" style={styles.box} onPress={onCSClick}>
        <Sign width={17} height={17} />
        <Text style={styles.boxText}>联系客服</Text>
      </Pressable>
    </View>
  )
}

/**
 * Takes sizes before scaling and applies ypx itself, so callers pass plain numbers like 22; a
 * value already scaled would be scaled twice.
 */
function Sign({ width, height }: { width: number; height: number }) {
  return (
    <Svg
      width={ypx(width)}
      height={ypx(height)}
      viewBox="0 0 24 24"
      fill="none"
      stroke="#333"
      strokeWidth={1.7}
    >
      <path d="M4 11V10a8 8 0 0 1 16 0v1M20 17c0 3-3 4.500-7 4.500" strokeLinecap="round" />
      <rect x="2" y="10.500" width="4.500" height="7" rx="2" />
      <rect x="17.500" y="10.500" width="4.500" height="7" rx="2" />
    </Svg>
  )
}

/**
 * Both shapes are positioned absolutely and take no room in the layout. The round one sits at a
 * fixed spot from the top left, with its right edge at ypx(303) + ypx(60), and the high zIndex
 * keeps it over its siblings. The bar is lifted by the bottom holder as well as its own 50.
 */
const styles = StyleSheet.create({
  round: {
    position: 'absolute',
    top: ypx(313),
    left: ypx(303),
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(60),
    height: ypx(60),
    borderWidth: 1,
    borderColor: '#ccc',
    borderRadius: ypx(30),
    backgroundColor: colors.surface,
  },
  caption: { marginTop: ypx(2), fontSize: ypx(10), color: '#333' },
  bar: {
    position: 'absolute',
    bottom: ypx(50) + screen.iphoneXBottomHolderHeight,
    left: 0,
    right: 0,
    alignItems: 'center',
    backgroundColor: colors.surface,
  },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(4),
    width: ypx(88),
    height: ypx(26),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: ypx(4),
  },
  boxText: { fontSize: ypx(12), color: '#000' },
})
