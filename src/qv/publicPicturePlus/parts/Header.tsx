/*
 * Lays a bar with a back and a share button over the pictures, at the offset and height that
 * getArea gives for the title bar. Going back is done here, while sharing is left to the caller;
 * without a handler a tap on that button does nothing.
 */
import { StyleSheet, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { backPicture, shareOnPicture } from '@/common/marketing/pictures'

/** The way back and the way to share, over the pictures. */
export function Header({ openShareComponent }: { openShareComponent?: () => void }) {
  const { top, titleBarHeight } = getArea()
  return (
    <View style={[styles.bar, { top, height: titleBarHeight }]}>
      <View style={styles.row}>
        <ThrottleButton accessibilityLabel="返回" onClick={() => nav.navigateBack()}>
          <NetworkImage src={backPicture} needDefaultImage={false} style={styles.icon} />
        </ThrottleButton>
        <ThrottleButton accessibilityLabel="分享" onClick={() => openShareComponent?.()}>
          <NetworkImage src={shareOnPicture} needDefaultImage={false} style={styles.icon} />
        </ThrottleButton>
      </View>
    </View>
  )
}

/**
 * Bar and row both need box-none, so that touches between the two buttons reach the pictures and
 * hot areas beneath. With it on one alone, the other would still catch them.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    zIndex: 999,
    width: ypx(375),
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  row: {
    width: ypx(350),
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  icon: { width: ypx(32), height: ypx(32) },
})
