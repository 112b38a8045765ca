import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

/** What a web page said to the app. */
interface WebMessage {
  detail: { data: any }
}

interface WebViewProps {
  src: string
  /** What a screen reader calls the web page. */
  title?: string
  onMessage?: (message: WebMessage) => void
}

function originOf(address: string): string | undefined {
  if (!/^https?:/i.test(address)) return undefined
  try {
    return new URL(address).origin
  } catch {
    return undefined
  }
}

/** Shows a web page. Anything but a web address shows nothing. */
export function WebView({ src, title, onMessage }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [shown, setShown] = useState('')
  const origin = originOf(src)

  useEffect(() => {
    const receive = ({ source, origin: sender, data }: MessageEvent) => {
      // Any window may post here; only the page that is shown is heard.
      if (source === frame.current?.contentWindow && sender === origin) onMessage?.({ detail: { data } })
    }
    window.addEventListener('message', receive)
    return () => window.removeEventListener('message', receive)
  }, [origin, onMessage])

  if (!origin) return <View style={styles.page} />
  return (
    <View style={styles.page}>
      {shown !== src && <ActivityIndicator color="#999999" style={StyleSheet.absoluteFill} />}
      <iframe ref={frame} src={src} title={title} onLoad={() => setShown(src)} style={frameStyle} />
    </View>
  )
}

const frameStyle = { position: 'relative', flex: 1, border: 0 } as const

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
})
