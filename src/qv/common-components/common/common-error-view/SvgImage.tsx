import { memo, useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { CachedImage, drawnPicture, type Picture } from '@/platform/components/CachedImage'
import { request } from '@/platform/request'

/** One colour for all that names none, or a new colour for each colour of the drawing. */
type Fill = string | Record<string, string>

interface SvgImageProps {
  source?: string | Picture
  /** The drawing's text, or a drawing that comes with the app; wins over the source. */
  svgXmlData?: string | Picture
  width?: ViewStyle['width']
  height?: ViewStyle['height']
  style?: StyleProp<ViewStyle>
  fill?: Fill
}

function recolour(drawing: string, fill: Fill): string {
  if (typeof fill === 'string')
    return drawing.replace(
      /<svg\b([^>]*)/,
      (_tag, attributes) => `<svg${attributes.replace(/\sfill="[^"]*"/, '')} fill="${fill}"`,
    )
  const colours = new Map(Object.entries(fill).map(([from, to]) => [from.toLowerCase(), to]))
  return drawing.replace(
    /#[\da-f]{3,8}\b|(?<=[":])[a-z]+(?=[";])/gi,
    (colour) => colours.get(colour.toLowerCase()) ?? colour,
  )
}

/** The text of a drawing that has to be changed before it is shown. */
function useDrawing(address: string | undefined): string | undefined {
  const [loaded, setLoaded] = useState<{ address: string; text: string }>()
  useEffect(() => {
    if (!address) return
    let isWanted = true
    const warn = (reason: unknown) =>
      isWanted && console.warn('A drawing could not be loaded:', address, reason)
    const loading = request({ url: address, dataType: 'text' })
    loading.then(
      ({ statusCode, data }) => (statusCode === 200 ? setLoaded({ address, text: data }) : warn(statusCode)),
      warn,
    )
    return () => {
      isWanted = false
      loading.abort()
    }
  }, [address])
  return loaded?.address === address ? loaded?.text : undefined
}

/** A vector drawing, in its own colours or others. */
export const SvgImage = memo(
  function SvgImage({ source, svgXmlData, width, height, style, fill }: SvgImageProps) {
    const given = typeof source === 'string' ? { uri: source } : source
    const picture = typeof svgXmlData === 'object' ? svgXmlData : given
    const written = typeof svgXmlData === 'string' ? svgXmlData : undefined
    const loaded = useDrawing(fill && !written ? picture?.uri : undefined)

    const drawing = written ?? loaded
    const shown = drawing ? drawnPicture(fill ? recolour(drawing, fill) : drawing) : !fill && picture
    const size = StyleSheet.flatten(style) ?? {}
    return (
      <CachedImage
        source={shown || undefined}
        resizeMode="contain"
        style={[style, { width: width ?? size.width, height: height ?? size.height }]}
      />
    )
  },
  shallowEqualCreator(['style', 'fill']),
)
