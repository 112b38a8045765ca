import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'

/** What a web page said to the app. */
interface WebMessage {
  detail: { data: unknown }
}

interface WebViewProps {
  src: string
  /** What a screen reader calls the web page. */
  title?: string
  onMessage?: (message: WebMessage) => void
}

function originOf(address: string): string | undefined {
  // With fewer slashes, the frame would look for it on the app's own origin.
  if (!/^https?:\/\//i.test(address)) return undefined
  try {
    return new URL(address).origin
  } catch {
    return undefined
  }
}

/** Shows a web page. An address that is no web address is refused. */
export function WebView({ src, title, onMessage }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [shown, setShown] = useState('')
  const origin = originOf(src)
  const isOwn = origin === window.location.origin

  useEffect(() => {
    const receive = ({ source, origin: sender, data }: MessageEvent) => {
      // Any window may post here; only the page that is shown is heard.
      const isShown = source === frame.current?.contentWindow && sender === (isOwn ? 'null' : origin)
      if (isShown) onMessage?.({ detail: { data } })
    }
    window.addEventListener('message', receive)
    return () => window.removeEventListener('message', receive)
  }, [origin, isOwn, onMessage])

  if (!origin) {
    return <View style={styles.page}>{src !== '' && <Text style={styles.refusal}>网页打不开了</Text>}</View>
  }
  return (
    <View style={styles.page}>
      {shown !== src && <ActivityIndicator color="#999999" style={StyleSheet.absoluteFill} />}
      <iframe
        ref={frame}
        src={src}
        title={title}
        sandbox={isOwn ? rights : `${rights} allow-same-origin`}
        onLoad={() => setShown(src)}
        style={frameStyle}
      />
    </View>
  )
}

/**
 * What a web page may do: not put itself in the place of the app, whose pages would all be lost. One from the app's
 * own origin has no origin at all, or it would have a hold of the app and read what the phone has stored.
 */
const rights = 'allow-forms allow-modals allow-popups allow-scripts'

const frameStyle = { position: 'relative', flex: 1, border: 0 } as const

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  refusal: { margin: 'auto', fontSize: 16, color: '#999999' },
})
