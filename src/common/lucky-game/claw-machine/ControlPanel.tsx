import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { GameImageButton } from '@/common/lucky-game/GameImageButton'
import { CachedImage } from '@/platform/components/CachedImage'
import { left, right, startbg, starttext } from './images/pictures'

interface ControlPanelProps {
  chances: string
  message: string
  /** The claw cannot be moved, and the game not be started. */
  isLocked: boolean
  /** -1 is to the left, 1 to the right. */
  onMove: (direction: -1 | 1) => void
  onStart: () => void
}

export function ControlPanel({ chances, message, isLocked, onMove, onStart }: ControlPanelProps) {
  return (
    <View style={styles.controls}>
      <View style={styles.directions}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="向左移动"
          style={styles.direction}
          onPress={() => onMove(-1)}
        >
          <CachedImage source={left} style={styles.arrow} />
        </Pressable>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="向右移动"
          style={styles.direction}
          onPress={() => onMove(1)}
        >
          <CachedImage source={right} style={styles.arrow} />
        </Pressable>
        {isLocked && <View style={styles.mask} />}
      </View>
      <View style={styles.display}>
        <Text numberOfLines={1} style={styles.chances}>
          {chances}
        </Text>
        <Text numberOfLines={1} style={styles.message}>
          {message}
        </Text>
      </View>
      <View style={styles.start}>
        <GameImageButton
          accessibilityLabel="开始抓取"
          disabled={isLocked}
          onClick={onStart}
          renderBgImg={<CachedImage source={startbg} style={styles.startBackground} />}
          renderTextImg={<CachedImage source={starttext} style={styles.startText} />}
          buttonTextStyle={styles.startTextPlace}
        />
        {isLocked && <View style={styles.mask} />}
      </View>
    </View>
  )
}

const gap = 156

const styles = StyleSheet.create({
  controls: {
    zIndex: 2,
    marginTop: rpx(104),
    alignItems: 'center',
    padding: rpx(15),
    borderRadius: rpx(20),
    backgroundColor: '#f0f0f0',
  },
  directions: { width: rpx(394), height: rpx(69), marginBottom: rpx(gap), flexDirection: 'row' },
  direction: { width: '50%', alignItems: 'center', justifyContent: 'center' },
  arrow: { width: rpx(182), height: rpx(69) },
  mask: { position: 'absolute', inset: 0, zIndex: 10, borderRadius: rpx(8) },
  display: {
    position: 'absolute',
    top: rpx(15 + 69 + 20),
    left: rpx(29),
    right: rpx(29),
    height: rpx(gap - 40),
    justifyContent: 'center',
    alignItems: 'center',
    gap: rpx(6),
    paddingHorizontal: rpx(20),
    borderRadius: rpx(16),
    backgroundColor: '#2a1f4f',
  },
  chances: { fontSize: rpx(34), fontWeight: '600', color: '#ffe38a' },
  message: { fontSize: rpx(26), color: '#d9ccff' },
  start: { width: rpx(516), height: rpx(101), marginHorizontal: rpx(14) },
  startBackground: { width: rpx(516), height: rpx(101) },
  startTextPlace: { position: 'absolute', top: rpx(20), left: rpx(81) },
  startText: { width: rpx(354), height: rpx(54) },
})
