/*
 * Shows the channel before its start and after its end, each time handing `BeginEndBlock` a
 * picture from the activity's file. A file without `marketExtObj` gives undefined pictures and
 * links instead of throwing.
 */
import { BeginEndBlock } from '@/common/marketing/BeginEndBlock'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { useChannel } from '@/qv/superFanChannel/DataControl'

export function NotStartView() {
  const { activityConfig } = useChannel()
  const { notStartImg } = activityConfig.baseData?.marketExtObj ?? {}
  return <BeginEndBlock isInFrame status="notBegin" config={{ notStartBg: notStartImg }} />
}

/** A tap anywhere leads on. */
export function EndView() {
  const { activityConfig, routerParams } = useChannel()
  const { actEndImg, endJumpLink } = activityConfig.baseData?.marketExtObj ?? {}
  // Both travel with the link, as they do from the redirect page.
  const { storeCode, utm_source } = routerParams
  return (
    <BeginEndBlock
      isInFrame
      status="end"
      config={{ endBg: actEndImg }}
      onPress={() => void openJumpLink(endJumpLink, undefined, { storeCode, utm_source })}
    />
  )
}
