/*
 * Covers the menu with a picture that closes on a tap or five seconds after it has loaded. Loading
 * also stores the time of the showing, which CatDown reads to decide about the next one.
 */
import { TableStorage } from '@table/utils/storage'
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { CachedImage } from '@/platform/components/CachedImage'
import { useLatest } from '@/platform/useLatest'

/** When the picture was shown last, as an ISO 8601 time. */
export const CAT_DOWN_KEY = 'menuCatDown'

/** A picture over the whole menu, which goes by itself or with a tap. */
export function MenuCatDownImage({ src, onClose }: { src: string; onClose(isShown: false): void }) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [hasLoaded, setLoaded] = useState(false)
  // Lets the timer call the newest onClose without making it a dependency, which would start the
  // five seconds again whenever the parent passes a new function.
  const latest = useLatest(onClose)
  useEffect(() => {
    // Before the picture has loaded, no time is stored and no countdown runs, so a slow download
    // does not use up the five seconds.
    if (!hasLoaded) return
    void TableStorage.setStorage(CAT_DOWN_KEY, JSON.stringify(new Date().toISOString()))
    timer.current = setTimeout(() => latest.current(false), 5000)
    return () => clearTimeout(timer.current)
  }, [hasLoaded])
  return (
    <Pressable accessibilityLabel="关闭活动图片" style={styles.layer} onPress={() => onClose(false)}>
      <CachedImage source={{ uri: src }} style={StyleSheet.absoluteFill} onLoad={() => setLoaded(true)} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', zIndex: 300 },
})
