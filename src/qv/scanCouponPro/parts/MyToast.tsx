/*
 * Lays a dark box with a drawn warning sign and the message's lines over the whole parent. It has
 * no timer and takes no touches, so whoever renders it decides how long it stays, and what lies
 * below can still be pressed.
 */
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { drawnPicture } from '@/platform/components/CachedImage'

const sign = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 56 56"><circle cx="28" cy="28" r="25" fill="none" stroke="#fff" stroke-width="4"/><path d="M28 15v17" stroke="#fff" stroke-width="5" stroke-linecap="round"/><circle cx="28" cy="40" r="3" fill="#fff"/></svg>',
)

/** So that it stands in the middle of the screen, and not of the page below its header. */
const { top, titleBarHeight } = getArea()
/**
 * The parent begins below the header, so its middle lies half the header's height too low. With a
 * top of 44 and a title bar of 44, the box moves up by 44. Read once, when the module loads.
 */
const raised = -(top + titleBarHeight) / 2

/** A warning with a sign; "/n" in its text begins a new line. */
export function MyToast({ message }: { message?: string }) {
  // Without a message the sign stands alone.
  return (
    <View role="status" style={[StyleSheet.absoluteFill, styles.layer]}>
      <View style={styles.box}>
        <NetworkImage src={sign} needDefaultImage={false} style={styles.sign} />
        {message?.split('/n').map((line, index) => (
          <View key={index} style={styles.line}>
            <Text style={styles.text}>{line}</Text>
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 500, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  box: {
    width: ypx(186),
    minHeight: ypx(86),
    alignItems: 'center',
    borderRadius: ypx(10),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    transform: [{ translateY: raised }],
  },
  sign: { width: ypx(28), height: ypx(28), marginVertical: ypx(8) },
  line: { paddingHorizontal: ypx(20), paddingVertical: ypx(10) },
  text: { color: colors.surface, fontSize: ypx(14), lineHeight: ypx(20), textAlign: 'center' },
})
