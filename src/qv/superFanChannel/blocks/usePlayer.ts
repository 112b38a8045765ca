/*
 * Keeps the state of one player and the actions on it. Commands go out through the ref, and the
 * state follows from the player's own callbacks.
 */
import { useId, useRef, useState } from 'react'
import { oru } from '@/common/base-core/oru'
import type { MediaPlayerHandle } from '@/platform/components/MediaPlayer'
import { eventCenter, useEvent } from '@/platform/events'
import { formatDuration, formatDurationUnknown } from './duration'

const pattern = 'MM:SS'

/** What the controls of a film or a sound show and do. One at a time plays. */
export function usePlayer() {
  // Tells this player from the others in KEY_PAUSE_VIDEO.
  const id = useId()
  const player = useRef<MediaPlayerHandle>(null)
  const [isPlaying, setPlaying] = useState(false)
  const [{ time, duration }, setProgress] = useState({ time: 0, duration: 0 })
  // The player that starts hears its own event too, and must not pause itself.
  useEvent('KEY_PAUSE_VIDEO', (starting) => {
    if (starting !== id) player.current?.pause()
  })
  return {
    isPlaying,
    /** From 0 to 1. */
    played: duration > 0 ? Math.min(Math.max(time / duration, 0), 1) : 0,
    playedText: formatDuration(time, pattern),
    lengthText: duration > 0 ? formatDuration(duration, pattern) : formatDurationUnknown(pattern),
    // Sets no state: isPlaying changes only when the player reports it.
    toggle: () => (isPlaying ? player.current?.pause() : player.current?.play()),
    /** To a share of the whole. */
    seek: (share: number) => player.current?.seek(share * duration),
    media: {
      ref: player,
      onProgress: setProgress,
      onPlay() {
        setPlaying(true)
        eventCenter.trigger('KEY_PAUSE_VIDEO', id)
      },
      onPause: () => setPlaying(false),
      // Without this reset the controls would still offer a pause after a failure.
      onFailure() {
        setPlaying(false)
        oru.showToast('暂时播放不了，请稍后再试')
      },
    },
  }
}
