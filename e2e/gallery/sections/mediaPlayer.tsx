import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { MediaPlayer, type MediaPlayerHandle } from '@/platform/components/MediaPlayer'

/** A film of two seconds in which a disc crosses the picture: recorded here, so that no file is needed. */
async function recordFilm(): Promise<string> {
  const canvas = Object.assign(document.createElement('canvas'), { width: 320, height: 180 })
  const paint = canvas.getContext('2d')!
  const recorder = new MediaRecorder(canvas.captureStream(15), { mimeType: 'video/webm' })
  const pieces: Blob[] = []
  recorder.ondataavailable = ({ data }) => pieces.push(data)
  const stopped = new Promise((resolve) => {
    recorder.onstop = resolve
  })
  recorder.start()
  for (let frame = 0; frame <= 30; frame++) {
    paint.fillStyle = '#3b1d12'
    paint.fillRect(0, 0, 320, 180)
    paint.fillStyle = '#f2b544'
    paint.beginPath()
    paint.arc(40 + frame * 8, 90, 32, 0, 7)
    paint.fill()
    await new Promise((resolve) => setTimeout(resolve, 66))
  }
  recorder.stop()
  await stopped
  return URL.createObjectURL(new Blob(pieces, { type: 'video/webm' }))
}

export default function Player() {
  const [film, setFilm] = useState<string>()
  const [isPlaying, setPlaying] = useState(false)
  const [time, setTime] = useState(0)
  const player = useRef<MediaPlayerHandle>(null)
  useEffect(() => void recordFilm().then(setFilm), [])
  if (!film) return <Text style={styles.text}>正在录制…</Text>
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <MediaPlayer
        ref={player}
        source={film}
        muted
        style={styles.film}
        onPlay={() => setPlaying(true)}
        onPause={() => setPlaying(false)}
        onProgress={(progress) => setTime(progress.time)}
      />
      <Pressable
        role="button"
        style={styles.button}
        onPress={() => (isPlaying ? player.current?.pause() : player.current?.play())}
      >
        <Text style={styles.text}>{isPlaying ? '暂停' : '播放'}</Text>
      </Pressable>
      <Text style={styles.text}>已播放 {time.toFixed(1)} 秒</Text>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12, alignItems: 'center' },
  film: { width: '100%', aspectRatio: 16 / 9, backgroundColor: '#000' },
  button: { paddingHorizontal: 32, paddingVertical: 12, borderRadius: 24, backgroundColor: '#fff' },
  text: { fontSize: 14, color: '#333' },
})
