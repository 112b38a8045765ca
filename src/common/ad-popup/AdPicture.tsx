import { useState } from 'react'
import { type GestureResponderEvent, Pressable, useWindowDimensions } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { AdFunctions, AdRecord } from './ad'
import { claimAd, followAd, givesCoupons } from './followAd'
import { reportAdClick } from './reportAdClick'

/** What a page does with a tap itself: `follow` is what else would happen. */
export type OnImgClick = (
  event: GestureResponderEvent,
  ad: AdRecord,
  follow: () => Promise<void>,
  close: () => void,
) => unknown

interface AdPictureProps {
  data: AdRecord
  width: number
  onImgClickFnObj?: AdFunctions
  onPress?(): void
  onImgClick?: OnImgClick
  close(): void
}

/** Of the screen's height, so that the cross below a tall picture can be reached. */
const tallest = 0.75

/** A picture that leads somewhere. */
export function AdPicture(props: AdPictureProps) {
  const { data, width, onImgClickFnObj, onPress, onImgClick, close } = props
  async function follow() {
    reportAdClick(data)
    onPress?.()
    if (givesCoupons(data)) {
      if (await claimAd(data, onImgClickFnObj)) close()
      return
    }
    close()
    return followAd(data, onImgClickFnObj)
  }
  const press = useOneAtATime((event: GestureResponderEvent) =>
    onImgClick ? onImgClick(event, data, follow, close) : follow(),
  )
  const { height } = useWindowDimensions()
  const [proportion, setProportion] = useState(0)
  const fittingWidth = proportion ? Math.min(width, height * tallest * proportion) : width
  return (
    <Pressable role="button" aria-label="查看活动" onPress={press}>
      <NetworkImage
        src={data.path}
        needDefaultImage={false}
        autoSize={{ width: fittingWidth }}
        style={{ borderRadius: ypx(8) }}
        onLoad={({ detail }) => setProportion(detail.width / detail.height)}
      />
    </Pressable>
  )
}

/** By whom and how the ad was chosen, for the report that it was seen. */
export function exposureOf({
  id,
  positionId,
  abVersion,
  componentType,
  expInfo,
  bucket_id,
  unique_id,
}: AdRecord) {
  if (!id) return
  const chosen = { ...(bucket_id && { bucket_id }), ...(unique_id && { unique_id }) }
  return {
    id,
    positionId,
    ...(abVersion && { abVersion }),
    ext: { componentType, ...expInfo, ...chosen },
  }
}
