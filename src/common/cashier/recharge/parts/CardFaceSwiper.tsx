import { useState } from 'react'
import { Image, PanResponder, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { CardFace } from '@/common/cashier/recharge/wire'
import { throttle } from '@/platform/callLimits'
import { transition } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface CardFaceSwiperProps {
  productCards: CardFace[]
  index: number
  onChangeCard: (index: number) => void
}

const stepTime = 600

/** The faces that the card can have. Any sideways move is a step, one at a time. */
export function CardFaceSwiper(props: CardFaceSwiperProps) {
  const { productCards, index } = props
  const latest = useLatest(props)
  const [gesture] = useState(() => {
    const step = throttle(
      (by: number) => {
        const now = latest.current
        now.onChangeCard(Math.min(now.productCards.length - 1, Math.max(0, now.index + by)))
      },
      stepTime,
      { trailing: false },
    )
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderMove: (_event, { dx }) => void (dx !== 0 && step(-Math.sign(dx))),
    })
  })
  if (productCards.length === 0) return null

  return (
    <View {...gesture.panHandlers} role="radiogroup" aria-label="卡面" style={styles.window}>
      <View style={[styles.row, { transform: [{ translateX: rpx(145 - 486 * index) }] }]}>
        {productCards.map(({ skinId, skinUrl, skinExpirationDate }, place) => (
          <View
            key={skinId}
            role="radio"
            aria-label={`卡面${place + 1}`}
            aria-checked={place === index}
            style={[styles.face, place === index && styles.current]}
          >
            <Image source={{ uri: skinUrl }} style={styles.picture} />
            <TimeLabel expTime={skinExpirationDate} />
          </View>
        ))}
      </View>
    </View>
  )
}

function TimeLabel({ expTime }: { expTime?: number | string }) {
  return (
    <Text style={styles.label}>
      {expTime ? `该卡面${formatTime(expTime, 'yyyy-MM-dd')}到期` : '该卡面长期有效'}
    </Text>
  )
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden', touchAction: 'pan-y', userSelect: 'none' },
  row: { flexDirection: 'row', pointerEvents: 'none', ...transition('transform', stepTime) },
  face: {
    width: rpx(516),
    height: rpx(280),
    marginLeft: -rpx(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(24),
    borderWidth: 1,
    borderColor: 'transparent',
    transform: [{ scale: 0.75 }],
    ...transition('transform', stepTime),
  },
  current: { borderColor: colors.kitRed, transform: [{ scale: 1 }] },
  picture: { width: rpx(500), height: rpx(264), borderRadius: rpx(18) },
  label: {
    position: 'absolute',
    right: rpx(6),
    bottom: rpx(6),
    paddingHorizontal: rpx(14),
    borderTopLeftRadius: rpx(18),
    borderBottomRightRadius: rpx(18),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    color: colors.surface,
    fontSize: rpx(20),
    lineHeight: rpx(36),
  },
})
