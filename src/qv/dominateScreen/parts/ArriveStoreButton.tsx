/*
 * Draws the page's main button, fixed at the foot over a fade that lets the scrolled content pale
 * out behind it. A press passes the throttle, is recorded as a click and then goes to the parent's
 * handler.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { ExView } from '@/qv/common-components/common/tracker/ExView'

const position = 'dominatelanding_dominatescreen'
const fade = [
  { offset: 0, color: 'rgba(255, 255, 255, 0)' },
  { offset: 1, color: 'rgba(255, 255, 255, 0.9)' },
]
const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

interface ArriveStoreButtonProps {
  cid?: string
  handleClick?: () => unknown
}

/**
 * Memoised, which helps only as long as the parent passes the same `handleClick` from one render
 * to the next.
 */
export const ArriveStoreButton = memo(function ArriveStoreButton({
  cid,
  handleClick,
}: ArriveStoreButtonProps) {
  function press() {
    // Recorded before the handler runs, so the click counts even if the handler fails. The
    // handler's result is not awaited.
    tracker.onClickEvent(position, undefined, { id: cid })
    handleClick?.()
  }
  return (
    <View style={styles.foot}>
      <LinearGradient stops={fade} axis={downwards} style={styles.fade} />
      <ExView expInfo={{ id: cid ?? '', positionId: position }}>
        <ThrottleButton wait={1000} style={styles.button} onClick={press}>
          <Text style={styles.text}>到达餐厅 开启霸屏</Text>
        </ThrottleButton>
      </ExView>
    </View>
  )
})

/**
 * With `box-none` the foot itself takes no touches, so the content beside the button can still be
 * scrolled; the fade lets them through as well.
 */
const styles = StyleSheet.create({
  foot: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: rpx(146),
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  fade: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  button: {
    width: rpx(702),
    height: rpx(98),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(49),
    backgroundColor: colors.brand,
  },
  text: { fontSize: rpx(34), fontWeight: '600', color: colors.surface },
})
