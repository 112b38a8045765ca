/*
 * Lays a field without a look of its own over part of a picture and reports it to the tracker. A
 * tap either hands the area's links up to the page, which asks for a choice, or follows the area's
 * single link.
 */
import { type DimensionValue, StyleSheet, View } from 'react-native'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { getNewLinkConfig, parseLinkIds } from '@/common/marketing/linkIds'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { AreaLink, PictureArea } from '@/qv/publicPicturePlus/wire'

interface HotAreaProps {
  area: PictureArea
  cid: string
  /** For an area that leads to several places. */
  onChoose: (links: AreaLink[]) => void
}

/**
 * A share of 0.1 becomes "10%" of the parent, so areas keep their place at whatever size the
 * picture is drawn.
 */
const share = (part: number): DimensionValue => `${part * 100}%`

/** A place of a picture that can be tapped. */
export function HotArea({ area, cid, onChoose }: HotAreaProps) {
  const { name, left, top, width, height, linkConfig, links } = area
  const params = { cid, name, ...parseLinkIds(linkConfig?.appJumpPath) }
  // A list of links wins over linkConfig; an empty list counts as none.
  const press = () => (links?.length ? onChoose(links) : openJumpLink(getNewLinkConfig({ linkConfig, cid })))
  return (
    <View
      style={[
        styles.area,
        { left: share(left), top: share(top), width: share(width), height: share(height) },
      ]}
    >
      <ExView
        accessibilityLabel={name}
        expInfo={{ eventId: 'picturepage_hotarea', params }}
        style={StyleSheet.absoluteFill}
        onClick={press}
      />
    </View>
  )
}

const styles = StyleSheet.create({ area: { position: 'absolute', zIndex: 99 } })
