import { StyleSheet, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { layers } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

/** The way back to the app's first page, over whatever is below. */
export function Header() {
  const { top, titleBarHeight } = screen.getArea(undefined, true)
  return (
    <View style={[styles.header, { top, height: titleBarHeight }]}>
      <ThrottleButton accessibilityLabel="回到首页" style={styles.button} onClick={() => nav.routeRoot()}>
        <Svg width={ypx(18)} height={ypx(16)} viewBox="0 0 18 16" fill="none">
          <path
            d="M2 7.500L9 1.500l7 6M4 6.500V14.500h10V6.500"
            stroke="#fff"
            strokeWidth={1.6}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </ThrottleButton>
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    zIndex: layers.header,
    width: '100%',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  button: {
    width: ypx(28),
    height: ypx(28),
    marginLeft: ypx(17),
    borderRadius: ypx(14),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
})
