import type { ComponentProps } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import groundPicture from './bg-image.svg'
import dishPicture from './default_bp.svg'

interface QVNetImageProps extends ComponentProps<typeof NetworkImage> {
  /** The placeholder is a plain ground instead of a dish. */
  newBgImage?: boolean
  /** Under `style`. */
  view_style?: StyleProp<ViewStyle>
}

const ground = { uri: groundPicture }
/** Stands for a product without a picture. */
export const defaultDish = { uri: dishPicture }

/** A picture from the network with the kit's placeholders. */
export function QVNetImage({ newBgImage = false, view_style, style, ...image }: QVNetImageProps) {
  const placeholder = image.defaultSource
    ? undefined
    : {
        defaultSource: newBgImage ? ground : defaultDish,
        defaultSourceMode: image.defaultSourceMode ?? 'aspectFill',
      }
  return <NetworkImage {...image} {...placeholder} style={view_style ? [view_style, style] : style} />
}
