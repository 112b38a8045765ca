import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { usePageVisible } from '@/platform/navigation/PageContext'
import type { ResizeMode } from './CachedImage'

export interface MediaPlayerHandle {
  play(): void
  pause(): void
  /** To so many seconds after the beginning. */
  seek(time: number): void
}

interface MediaPlayerProps extends ViewProps {
  ref?: Ref<MediaPlayerHandle>
  source: string
  /** Only heard: the player takes no room. */
  soundOnly?: boolean
  /** The picture that is shown until the film plays. */
  poster?: string
  /** A phone plays by itself only what is muted. */
  autoPlay?: boolean
  loop?: boolean
  muted?: boolean
  resizeMode?: Exclude<ResizeMode, 'center'>
  /** In seconds; the duration is 0 until it is known. */
  onProgress?: (progress: { time: number; duration: number }) => void
  onPlay?: () => void
  /** Also when it has come to its end. */
  onPause?: () => void
  onEnd?: () => void
  onFailure?: () => void
}

const fits = { stretch: 'fill', contain: 'contain', cover: 'cover' } as const

/** Plays a film or a sound, without controls of its own. It pauses when its page is left or covered. */
export function MediaPlayer({
  ref,
  source,
  soundOnly = false,
  poster,
  autoPlay = false,
  loop = false,
  muted = false,
  resizeMode = 'contain',
  onProgress,
  onPlay,
  onPause,
  onEnd,
  onFailure,
  style,
  ...view
}: MediaPlayerProps) {
  const media = useRef<HTMLVideoElement>(null)
  const isSeen = usePageVisible()

  useImperativeHandle(
    ref,
    () => ({
      // A refusal leaves the player paused, which its owner sees; a file that does not play is told below.
      play: () => void media.current?.play().catch((error) => console.warn('MediaPlayer', error)),
      pause: () => media.current?.pause(),
      seek(time) {
        // Of a film that has not loaded yet nobody knows how long it is.
        if (media.current && Number.isFinite(time)) media.current.currentTime = time
      },
    }),
    [],
  )
  useEffect(() => {
    if (!isSeen) media.current?.pause()
  }, [isSeen])

  function tellProgress() {
    if (!media.current) return
    const { currentTime, duration } = media.current
    onProgress?.({ time: currentTime, duration: Number.isFinite(duration) ? duration : 0 })
  }

  // A file that is at hand can begin before the player is on the screen, when nobody hears of it.
  useEffect(() => {
    const { readyState, paused, error } = media.current!
    if (readyState > 0) tellProgress()
    if (!paused) onPlay?.()
    if (error) onFailure?.()
  }, [source])

  return (
    <View {...view} style={soundOnly ? styles.unseen : [styles.frame, style]}>
      <video
        ref={media}
        src={source}
        poster={poster}
        autoPlay={autoPlay}
        loop={loop}
        muted={muted}
        playsInline
        preload="metadata"
        style={{ ...filmStyle, objectFit: fits[resizeMode] }}
        onDurationChange={tellProgress}
        onTimeUpdate={tellProgress}
        onPlay={onPlay}
        onPause={onPause}
        onEnded={onEnd}
        onError={onFailure}
      />
    </View>
  )
}

/** Touches go to the view, as with a picture. */
const filmStyle = { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'none' } as const

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  unseen: { width: 0, height: 0, overflow: 'hidden' },
})
