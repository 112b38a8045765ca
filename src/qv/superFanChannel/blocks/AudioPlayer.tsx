/*
 * Shows a sound's play control, times and progress bar, and sets them on a picture for the channel
 * page. `usePlayer` holds the playing state: its `media` props go to the `MediaPlayer`, and its
 * other values drive what is drawn. `AudioBlock` unpacks the configured data and passes the
 * address and title down, so `AudioPlayer` can also be used without the picture.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MediaPlayer } from '@/platform/components/MediaPlayer'
import type { BlockProps } from '@/qv/superFanChannel/wire'
import { usePlayer } from './usePlayer'

/** A sound with its control and how much of it has played. */
export function AudioPlayer({ source, title }: { source: string; title?: string }) {
  // `played` is a share from 0 to 1: 0.25 becomes a width of 25%, which is 100 of the track's 400
  // units. `source` and `soundOnly` come after the spread of `media`, so they win over props of
  // the same name in it.
  const { isPlaying, played, playedText, lengthText, toggle, media } = usePlayer()
  return (
    <View style={styles.player}>
      <MediaPlayer {...media} source={source} soundOnly />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isPlaying ? '暂停' : '播放'}
        style={styles.control}
        onPress={toggle}
      >
        {isPlaying ? (
          <>
            <View style={styles.pauseBar} />
            <View style={styles.pauseBar} />
          </>
        ) : (
          <View style={styles.triangle} />
        )}
      </Pressable>
      <Text style={styles.time}>
        {playedText} / {lengthText}
      </Text>
      <View style={styles.track}>
        <View style={[styles.played, { width: `${played * 100}%` }]} />
      </View>
      {!!title && (
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      )}
    </View>
  )
}

/** The sound of the channel, on its picture. */
export function AudioBlock({ data }: BlockProps<'AudioPlayer'>) {
  const { audioUrl, bgImg, title } = data.configObj
  // Without a sound the whole block goes, its picture included.
  if (!audioUrl) return null
  // The picture is positioned absolutely and comes first, so the player is laid out as if it were
  // not there and is drawn over it.
  return (
    <View style={styles.block}>
      <NetworkImage src={bgImg} mode="aspectFill" needDefaultImage={false} style={styles.ground} />
      <AudioPlayer source={audioUrl} title={title} />
    </View>
  )
}

const dark = '#333'

/**
 * The triangle is a box without size whose left border shows between two transparent ones. Their
 * heights, 26 and 26, add up to the 52 of the pause bars and of the control, so switching between
 * the two does not move the text below.
 */
const styles = StyleSheet.create({
  block: { width: rpx(750), height: rpx(300), paddingTop: rpx(56) },
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(750), height: rpx(300) },
  player: { alignItems: 'center' },
  control: { height: rpx(52), flexDirection: 'row', gap: rpx(12) },
  triangle: {
    width: 0,
    height: 0,
    borderTopWidth: rpx(26),
    borderBottomWidth: rpx(26),
    borderLeftWidth: rpx(44),
    borderTopColor: 'transparent',
    borderBottomColor: 'transparent',
    borderLeftColor: dark,
  },
  pauseBar: { width: rpx(16), height: rpx(52), borderRadius: rpx(4), backgroundColor: dark },
  time: { marginTop: rpx(12), color: dark, fontSize: rpx(28), fontWeight: 'bold' },
  track: {
    width: rpx(400),
    height: rpx(6),
    marginTop: rpx(12),
    overflow: 'hidden',
    borderRadius: rpx(3),
    backgroundColor: 'rgba(0, 0, 0, 0.12)',
  },
  played: { height: rpx(6), backgroundColor: colors.brand },
  title: {
    maxWidth: rpx(640),
    marginTop: rpx(8),
    color: dark,
    fontSize: rpx(28),
    fontWeight: 'bold',
    lineHeight: rpx(48),
    textAlign: 'center',
  },
})
