import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { MediaPlayer, type MediaPlayerHandle } from '@/platform/components/MediaPlayer'
import { useLatest } from '@/platform/useLatest'
import { askOutside, type BannerItemProps, playsOnArrival } from './bannerItem'
import { ReplayButton } from './ReplayButton'
import { useArrival } from './useArrival'

/** A banner that is a film. In its slide it plays without sound, each time it comes into view. */
export function BannerFilm(props: BannerItemProps) {
  const { data, index, mode, appeared, currentStatus = 0, loop = false, width, height } = props
  const player = useRef<MediaPlayerHandle>(null)

  function play() {
    if (mode === 'outside') return askOutside(props)
    player.current?.seek(0)
    player.current?.play()
    props.onPlay({ index, position: 'inside' })
  }
  const latest = useLatest(() => appeared && play())
  useEffect(() => void latest.current(), [])
  useArrival(appeared, () => playsOnArrival(props) && play())
  useEffect(() => {
    if (!appeared) player.current?.pause()
  }, [appeared])

  return (
    <Pressable
      role="link"
      aria-label={data.title}
      style={{ width: ypx(width), height: ypx(height) }}
      onPress={() => props.onPress?.(data, index)}
    >
      <MediaPlayer
        ref={player}
        source={data.mediaPath ?? ''}
        poster={data.pic}
        muted
        loop={loop}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
        onPause={props.onPlayEnd}
        onFailure={props.onPlayEnd}
      />
      {mode !== 'inside' && currentStatus === 1 && !loop && (
        <ReplayButton position={props.retryPosition} onPress={play} />
      )}
    </Pressable>
  )
}
