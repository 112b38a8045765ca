import { useState } from 'react'
import { Animated, Dimensions, type LayoutChangeEvent, PanResponder, StyleSheet, Text } from 'react-native'
import { clamp } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'

const HEIGHT = 40

function createDrag() {
  const rest = { x: 0, y: 70 }
  const position = new Animated.ValueXY(rest)
  let width = 0
  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: () => true,
    onPanResponderMove: (_event, { dx, dy }) => position.setValue({ x: rest.x + dx, y: rest.y + dy }),
    onPanResponderRelease(_event, { dx, dy }) {
      const window = Dimensions.get('window')
      rest.x = clamp(rest.x + dx, 0, window.width - width)
      rest.y = clamp(rest.y + dy, 0, window.height - HEIGHT)
      Animated.spring(position, { toValue: rest, useNativeDriver: false }).start()
    },
  })
  function onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (width > 0 || layout.width <= 0) return
    width = layout.width
    rest.x = Dimensions.get('window').width - width
    position.setValue(rest)
  }
  return { position, handlers: { ...panHandlers, onLayout } }
}

/** Tells a tester which bucket of servers answers. It can be dragged out of the way. */
export default function BucketIdBadge({ bucketId }: { bucketId: string }) {
  const [{ position, handlers }] = useState(createDrag)
  return (
    <Animated.View {...handlers} style={[styles.badge, { transform: position.getTranslateTransform() }]}>
      <Text style={styles.text}>{bucketId}</Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 9999,
    height: HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: HEIGHT / 2,
    backgroundColor: '#4A90E2',
    touchAction: 'none',
  },
  text: { fontSize: 13, color: colors.surface },
})
