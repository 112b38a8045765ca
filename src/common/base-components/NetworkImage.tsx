import { memo, type Ref, useState } from 'react'
import { PixelRatio, type StyleProp, type View, type ViewStyle } from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import {
  CachedImage,
  drawnPicture,
  type Picture,
  type PictureLoadEvent,
  type ResizeMode,
} from '@/platform/components/CachedImage'

const modes: Record<string, ResizeMode | undefined> = {
  scaleToFill: 'stretch',
  aspectFit: 'contain',
  aspectFill: 'cover',
  center: 'center',
}

interface Size {
  width: number
  height: number
}

interface NetworkImageProps {
  ref?: Ref<View>
  /** An address, or a picture that comes with the app. */
  src?: string | Picture
  /** The placeholder: a picture that comes with the app. An address counts only without `needDefaultImage`. */
  defaultSource?: Picture | string
  /** The kit's own placeholder stands in for a missing one. */
  needDefaultImage?: boolean
  style?: StyleProp<ViewStyle>
  /** Laid over the style until the picture has loaded. */
  defaultStyle?: StyleProp<ViewStyle>
  /** "widthFix" and "heightFix" give the side that the style leaves open the picture's proportion. */
  mode?: 'scaleToFill' | 'aspectFit' | 'aspectFill' | 'center' | 'widthFix' | 'heightFix'
  /** Width to height, as far as it is known before the picture: with one open side, its place is kept so. */
  proportion?: number
  resizeMode?: ResizeMode
  defaultSourceMode?: 'scaleToFill' | 'aspectFit' | 'aspectFill' | 'center'
  /** One side in screen units; the other follows the picture. */
  autoSize?: Partial<Size>
  cacheControl?: Picture['cache']
  lazyLoad?: boolean
  accessibilityLabel?: string
  onLoad?: (event: PictureLoadEvent & { detail: Size }) => void
  onError?: (event: { detail: Record<string, never> }) => void
}

/** A plate, faint enough to lie under anything. */
const kitPicture = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" fill="none" stroke="#e2e2e2" stroke-width="2">
    <circle cx="50" cy="50" r="17"/><circle cx="50" cy="50" r="10"/>
  </svg>`,
)

function placeholderOf(given: Picture | string | undefined, needDefaultImage: boolean): Picture | undefined {
  if (typeof given !== 'string') return given ?? (needDefaultImage ? kitPicture : undefined)
  console.warn("networkImage defaultSource don't support string type")
  if (needDefaultImage) return kitPicture
  return given ? { uri: given } : undefined
}

/** Whole device pixels, so that the picture's edge is sharp. */
const toPixels = (size: number) => Math.floor(size * PixelRatio.get()) / PixelRatio.get()

function fitted({ width, height }: Partial<Size>, picture: Size): Size | undefined {
  if (width) return { width, height: toPixels((picture.height * width) / picture.width) }
  if (height) return { width: toPixels((picture.width * height) / picture.height), height }
}

/** A picture from the network, with a placeholder until it is there. */
export const NetworkImage = memo(
  function NetworkImage({
    ref,
    src,
    defaultSource,
    needDefaultImage = true,
    style,
    defaultStyle,
    mode = 'scaleToFill',
    proportion,
    resizeMode = modes[mode] ?? 'stretch',
    defaultSourceMode = 'aspectFit',
    autoSize = {},
    cacheControl = 'immutable',
    lazyLoad,
    accessibilityLabel,
    onLoad,
    onError,
  }: NetworkImageProps) {
    const source = typeof src === 'string' ? { uri: src, cache: cacheControl } : src
    const [loaded, setLoaded] = useState<Size & { uri?: string }>()
    const isLoaded = loaded !== undefined && loaded.uri === source?.uri
    const placeholder = placeholderOf(defaultSource, needDefaultImage)

    const isOneSided = (autoSize.width === undefined) !== (autoSize.height === undefined)
    const keepsRatio = mode === 'widthFix' || mode === 'heightFix'

    return (
      <CachedImage
        ref={ref}
        source={source}
        placeholder={placeholder}
        resizeMode={!isLoaded && placeholder ? (modes[defaultSourceMode] ?? 'contain') : resizeMode}
        lazy={lazyLoad}
        accessibilityLabel={accessibilityLabel}
        style={[
          keepsRatio && { aspectRatio: loaded ? loaded.width / loaded.height : proportion },
          isOneSided && autoSize,
          style,
          !isLoaded && defaultStyle,
          isOneSided && loaded && fitted(autoSize, loaded),
        ]}
        onLoad={(event) => {
          const detail = event.nativeEvent
          setLoaded({ ...detail, uri: source?.uri })
          onLoad?.({ ...event, detail })
        }}
        onError={() => onError?.({ detail: {} })}
      />
    )
  },
  shallowEqualCreator(['style', 'autoSize', 'defaultStyle']),
)
