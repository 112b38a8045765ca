import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { useOneAtATime } from '@/platform/oneAtATime'
import { TurningCard } from './TurningCard'

interface FlipCardProps {
  beforeImg?: string
  endImg?: string
  /** In the place of the front when there is no prize: the card then only leads on. */
  failedImg?: string
  duration?: number
  /** True lets the card turn. */
  onGetGift(): Promise<boolean | undefined>
  onEndJumpFun(): unknown
}

/** A card that turns over once its prize is certain, and then leads to it. */
export function FlipCard({ beforeImg, endImg, failedImg, duration, onGetGift, onEndJumpFun }: FlipCardProps) {
  const [isTurned, setTurned] = useState(false)
  const leadOn = useOneAtATime(onEndJumpFun)
  const turn = useOneAtATime(async () => {
    const isGiven = await onGetGift().catch((error) => void console.warn('FlipCard', error))
    if (isGiven) setTurned(true)
  })
  const side = (picture: string | undefined, label: string, onPress: () => void) => (
    <Pressable role="button" aria-label={label} onPress={onPress}>
      <NetworkImage src={picture} style={styles.card} needDefaultImage={false} />
    </Pressable>
  )
  return (
    <View style={styles.area}>
      <TurningCard
        isTurned={isTurned}
        duration={duration}
        style={styles.card}
        front={failedImg ? side(failedImg, '再去逛逛', leadOn) : side(beforeImg, '翻开好礼', turn)}
        back={side(endImg, '去使用', leadOn)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  area: { width: '100%', height: rpx(720), alignItems: 'center', justifyContent: 'center' },
  card: { width: rpx(646), height: rpx(720) },
})
