/*
 * Plays one film under a mask that starts and stops it, with a control bar below. The playing
 * state, progress and texts come from usePlayer, and its media props, ref included, must reach
 * MediaPlayer for them to move. The controls act on the player through toggle and seek, while
 * muting is a plain state kept here and passed down as a prop. Progress runs back from the player
 * into the width of the played part and the place of the knob.
 */
import { useState } from 'react'
import { type GestureResponderEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MediaPlayer } from '@/platform/components/MediaPlayer'
import type { BlockProps } from '@/qv/superFanChannel/wire'
import { PauseIcon, PlayIcon, SoundIcon } from './playerIcons'
import { usePlayer } from './usePlayer'

/**
 * Shared by the track's style, the played part, the knob and the seek sum, so that what is drawn
 * and what a press means stay in step.
 */
const trackLength = 400

export function MediaVideo({ data }: BlockProps<'MediaVideo'>) {
  const { videoUrl, poster } = data.configObj
  const { isPlaying, played, playedText, lengthText, toggle, seek, media } = usePlayer()
  const [isMuted, setMuted] = useState(false)
  // Stands after the hooks, which have to run in the same order on each render.
  if (!videoUrl) return null
  // The touch area has no padding, so it is as wide as the track and locationX counts from the
  // track's left end. A press at rpx(100) gives 100 / 400, a quarter of the film. The track
  // ignores pointers, or a press on the knob could be measured from the knob instead.
  const jump = ({ nativeEvent }: GestureResponderEvent) => seek(nativeEvent.locationX / rpx(trackLength))
  const label = isPlaying ? '暂停' : '播放'
  return (
    <View style={styles.block}>
      <MediaPlayer {...media} source={videoUrl} poster={poster} muted={isMuted} style={styles.film} />
      {/* The bar's own button is the one for a screen reader. */}
      <Pressable
        aria-hidden
        focusable={false}
        style={[styles.mask, !isPlaying && styles.dark]}
        onPress={toggle}
      >
        {!isPlaying && <PlayIcon size={70} />}
      </Pressable>
      <View style={styles.bar}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={label}
          style={styles.control}
          onPress={toggle}
        >
          {isPlaying ? <PauseIcon size={30} /> : <PlayIcon size={30} />}
        </Pressable>
        <Pressable style={styles.touch} onPress={jump}>
          <View style={styles.track}>
            <View style={[styles.played, { width: rpx(trackLength * played) }]} />
            <View style={[styles.knob, { left: rpx(trackLength * played - 10) }]} />
          </View>
        </Pressable>
        <Text style={styles.time}>
          {playedText}/{lengthText}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isMuted ? '打开声音' : '静音'}
          style={styles.control}
          onPress={() => setMuted(!isMuted)}
        >
          <SoundIcon size={30} />
          {isMuted && <View style={styles.slash} />}
        </Pressable>
      </View>
    </View>
  )
}

/**
 * The mask has the film's height of 420, so it leaves the bar below free for presses. The knob is
 * centred on the track by its offsets: top is (6 - 20) / 2 = -7, and left goes back by 10, half
 * its width.
 */
const styles = StyleSheet.create({
  block: { width: rpx(750) },
  film: { height: rpx(420), backgroundColor: '#000' },
  mask: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    height: rpx(420),
    zIndex: 88,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dark: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  bar: {
    height: rpx(60),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: '#000',
  },
  control: { width: rpx(70), height: rpx(60), alignItems: 'center', justifyContent: 'center' },
  touch: { height: rpx(60), justifyContent: 'center' },
  track: {
    width: rpx(trackLength),
    height: rpx(6),
    borderRadius: rpx(3),
    backgroundColor: colors.surface,
    pointerEvents: 'none',
  },
  played: { height: rpx(6), borderRadius: rpx(3), backgroundColor: colors.brand },
  knob: {
    position: 'absolute',
    top: rpx(-7),
    width: rpx(20),
    height: rpx(20),
    borderRadius: rpx(10),
    backgroundColor: colors.surface,
  },
  time: { color: colors.surface, fontSize: rpx(24), opacity: 0.8 },
  slash: {
    position: 'absolute',
    width: rpx(40),
    height: rpx(4),
    backgroundColor: colors.surface,
    transform: [{ rotate: '45deg' }],
  },
})
