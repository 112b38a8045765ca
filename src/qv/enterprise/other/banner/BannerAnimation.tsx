import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import type { AnimationControl } from '@/common/base-components/animation/control'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { AnimationData } from '@/platform/components/LottieView'
import { useLatest } from '@/platform/useLatest'
import { askOutside, type BannerItemProps, playsOnArrival } from './bannerItem'
import { ReplayButton } from './ReplayButton'
import { useArrival } from './useArrival'

/** A banner that is a vector animation; its picture stands in wherever that does not play. */
export function BannerAnimation(props: BannerItemProps) {
  const { data, index, mode, appeared, currentStatus = 0, loop = false, width, height } = props
  const [lottieData, setLottieData] = useState(props.lottieData)
  const given = useRef(props.lottieData)
  const control = useRef<AnimationControl>(undefined)

  function play(media = lottieData) {
    if (mode === 'outside') return askOutside(props, { lottieData: media })
    if (mode !== 'inside' || loop) return
    control.current?.play()
    props.onPlay({ index, position: 'inside' })
  }
  const latest = useLatest(play)

  useEffect(() => {
    if (given.current) return latest.current()
    if (!data.mediaPath) return
    let isGone = false
    fetchJSON<AnimationData>(data.mediaPath, undefined, undefined, false).then(
      (media) => {
        if (isGone) return
        setLottieData(media)
        latest.current(media)
      },
      (error) => console.warn('BannerAnimation', error),
    )
    return () => {
      isGone = true
    }
  }, [data.mediaPath])
  useArrival(appeared, () => playsOnArrival(props) && play())

  // What plays in a layer of its own comes over it.
  const isPictureSeen = data.pic && (!lottieData || mode === 'outside')
  const press = () => props.onPress?.(data, index)
  return (
    <View style={{ width: ypx(width), height: ypx(height) }}>
      {lottieData && (appeared || mode === 'inside') && (
        <Pressable
          role="link"
          aria-label={data.title}
          style={[StyleSheet.absoluteFill, styles.player]}
          onPress={press}
        >
          <AnimationView
            localData={lottieData}
            loop
            resizeMode="contain"
            width={width * 2}
            height={height * 2}
            getLottieRef={(player) => {
              control.current = player
            }}
            onLottieLoopComplete={props.onPlayEnd}
          />
        </Pressable>
      )}
      {isPictureSeen && (
        <Pressable role="link" aria-label={data.title} style={StyleSheet.absoluteFill} onPress={press}>
          <NetworkImage
            src={data.pic}
            mode="scaleToFill"
            needDefaultImage={false}
            style={StyleSheet.absoluteFill}
          />
        </Pressable>
      )}
      {mode !== 'inside' && currentStatus === 1 && !loop && (
        <ReplayButton position={props.retryPosition} onPress={() => play()} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  player: { backgroundColor: colors.surface },
})
