import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import type { TrackedObject } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'
import { usePortal } from '@/qv/storePortal/PortalControl'
import type { PortalItem } from '@/qv/storePortal/wire'

interface PortalPictureProps {
  item: PortalItem
  /** How a tap is reported. */
  report: TrackedObject
  /** With a width and no height, the picture keeps its proportion. */
  pictureStyle: StyleProp<ViewStyle>
  keepsProportion?: boolean
  style?: StyleProp<ViewStyle>
  /** Beside the picture, or over it. */
  children?: ReactNode
}

/** A picture that leads somewhere. */
export function PortalPicture({
  item,
  report,
  pictureStyle,
  keepsProportion,
  style,
  children,
}: PortalPictureProps) {
  const portal = usePortal()
  const press = useOneAtATime(() => portal.navClickWithExposure(item, { ...report, ext: { item: item.id } }))
  return (
    <Pressable
      role={item.action ? 'link' : 'img'}
      aria-label={item.title || '活动'}
      onPress={press}
      style={style}
    >
      <NetworkImage
        src={item.path}
        mode={keepsProportion ? 'widthFix' : 'aspectFill'}
        needDefaultImage={false}
        style={pictureStyle}
      />
      {children}
    </Pressable>
  )
}
