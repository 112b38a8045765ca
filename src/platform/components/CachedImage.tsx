import { type Ref, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { afterPaint } from '@/platform/afterPaint'
import { whenOnline } from '@/platform/system'

export interface Picture {
  uri: string
  /**
   * "immutable" and "web" pictures are kept as long as their server allows; a "cacheOnly" picture is shown
   * only if this run of the app has shown it before.
   */
  cache?: 'immutable' | 'web' | 'cacheOnly'
}

/** A picture that is drawn in the code, as SVG text. */
export function drawnPicture(svg: string): Picture {
  return { uri: `data:image/svg+xml,${encodeURIComponent(svg)}` }
}

const fits = { stretch: 'fill', contain: 'contain', cover: 'cover', center: 'scale-down' } as const
export type ResizeMode = keyof typeof fits

/** Carries the picture's own size. */
export interface PictureLoadEvent {
  nativeEvent: { width: number; height: number }
}

interface CachedImageProps extends ViewProps {
  ref?: Ref<View>
  source?: Picture
  /** Shown until the picture has loaded, and for good when it does not load. */
  placeholder?: Picture
  resizeMode?: ResizeMode
  /** The picture loads only when it comes near the screen. */
  lazy?: boolean
  onLoad?: (event: PictureLoadEvent) => void
  onError?: () => void
}

const seen = new Set<string>()

export function CachedImage({
  source,
  placeholder,
  resizeMode = 'cover',
  lazy = false,
  onLoad,
  onError,
  style,
  accessibilityLabel = '',
  ...view
}: CachedImageProps) {
  const image = useRef<HTMLImageElement>(null)
  const [shown, setShown] = useState<string>()
  const allowed = source?.uri && (source.cache !== 'cacheOnly' || seen.has(source.uri))
  const address = allowed ? source.uri : undefined
  const isShown = address !== undefined && shown === address
  // An address that comes back after another one loads, and tells of it, anew.
  if (shown !== undefined && !isShown) setShown(undefined)

  function show() {
    // The picture may come when its view has gone.
    if (!image.current || !address || isShown) return
    const { naturalWidth: width, naturalHeight: height } = image.current
    seen.add(address)
    setShown(address)
    onLoad?.({ nativeEvent: { width, height } })
  }

  useLayoutEffect(() => {
    const element = image.current
    if (!element || !address) return
    const load = () => {
      element.src = address
    }
    // What has to be fetched waits until the page around it can be seen.
    if (!seen.has(address) && !address.startsWith('data:')) return afterPaint(load)
    load()
    // A picture that the browser still holds is there with this frame, without its placeholder before.
    if (element.complete && element.naturalWidth > 0) show()
  }, [address])

  /** What did not come for want of a network comes with it. */
  const stopWaiting = useRef<() => void>(undefined)
  useEffect(() => () => stopWaiting.current?.(), [address])
  function fail() {
    stopWaiting.current?.()
    stopWaiting.current = whenOnline(() => {
      if (image.current && address) image.current.src = address
    })
    onError?.()
  }

  const fit = { ...imageStyle, objectFit: fits[resizeMode] }
  return (
    <View {...view} style={[styles.frame, style]}>
      {placeholder && !isShown && <img alt="" src={placeholder.uri} style={fit} />}
      {address && (
        <img
          key={address}
          ref={image}
          alt={accessibilityLabel}
          loading={lazy ? 'lazy' : 'eager'}
          style={isShown ? fit : { ...fit, opacity: 0 }}
          onLoad={show}
          onError={fail}
        />
      )}
    </View>
  )
}

/** Touches go to the view, so that a long press offers no browser menu. */
const imageStyle = { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'none' } as const

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
})
