/*
 * Plays a film, a sound and a source without a file, each in an example with its own buttons and
 * readout. Commands go to the player through its ref, and what it does comes back through
 * callbacks into state, from which the labels are drawn.
 */
import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { MediaPlayer, type MediaPlayerHandle } from '@/platform/components/MediaPlayer'

function Example({ name, source, soundOnly }: { name: string; source: string; soundOnly?: boolean }) {
  // Follows the events of the player and not the press. The label therefore changes only once
  // playing has really begun or stopped, and the next press picks its command from that.
  const [isPlaying, setPlaying] = useState(false)
  // Both are 0 until the first progress report, so a press on the half-way button before then
  // seeks to 0. With a duration of 10 seconds it seeks to 5.
  const [{ time, duration }, setProgress] = useState({ time: 0, duration: 0 })
  // Once set it stays set while the example is mounted, and the message takes the place of the
  // times.
  const [hasFailed, setFailed] = useState(false)
  const player = useRef<MediaPlayerHandle>(null)
  return (
    <View role="group" aria-label={name} style={styles.example}>
      <MediaPlayer
        ref={player}
        source={source}
        soundOnly={soundOnly}
        style={styles.film}
        onPlay={() => setPlaying(true)}
        onPause={() => setPlaying(false)}
        onProgress={setProgress}
        onFailure={() => setFailed(true)}
      />
      <View style={styles.row}>
        <Pressable
          role="button"
          style={styles.button}
          onPress={() => (isPlaying ? player.current?.pause() : player.current?.play())}
        >
          <Text>{isPlaying ? '暂停' : '播放'}</Text>
        </Pressable>
        <Pressable role="button" style={styles.button} onPress={() => player.current?.seek(duration / 2)}>
          <Text>到一半</Text>
        </Pressable>
        <Text>{hasFailed ? '不能播放' : `${time.toFixed(1)} / ${duration.toFixed(1)} 秒`}</Text>
      </View>
    </View>
  )
}

export default function Player() {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Example name="影片" source="/hosts/media/pizza.webm" />
      <Example name="声音" source="/hosts/media/melody.wav" soundOnly />
      <Example name="没有文件" source="/hosts/media/gone.webm" />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 24 },
  example: { gap: 12 },
  film: { width: '100%', aspectRatio: 16 / 9, backgroundColor: '#000' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: { paddingHorizontal: 20, paddingVertical: 10, borderRadius: 20, backgroundColor: '#eee' },
})
