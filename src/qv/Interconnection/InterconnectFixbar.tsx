import { useEffect, useRef } from 'react'
import { FloatingHolder, type FloatingHolderHandle } from '@/common/base-components/FloatingHolder'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { SiteData } from './siteCodeService'
import { siteCodeTracker } from './siteCodeTracker'
import { useSiteCodeData } from './useSiteCodeData'

interface InterconnectFixbarProps {
  sitCode: string
  /** Of the 750-wide design, as all sizes here. */
  width?: number
  height?: number
  /** From the page's lower edge and from the left one; by default the bar lies at the right one. */
  startPosition?: { bottom: number; x: number }
  zIndex?: number
  /** Called instead of following the link. */
  fixbarClick?: (site: SiteData) => void
  /** Hears of a handle that shows and hides the bar, also before there is one. */
  onRef?: (bar: FloatingHolderHandle) => void
}

/** The picture of a site, floating above the page: it stands in the page's frame, beside what scrolls. */
export function InterconnectFixbar({
  sitCode,
  width = 120,
  height = 120,
  startPosition = { bottom: 200, x: 750 - width },
  zIndex = 9999,
  fixbarClick,
  onRef,
}: InterconnectFixbarProps) {
  const [site] = useSiteCodeData(sitCode)
  const holder = useRef<FloatingHolderHandle>(null)
  const latest = useLatest(onRef)
  useEffect(() => {
    latest.current?.({ open: () => holder.current?.open(), close: () => holder.current?.close() })
  }, [])
  const open = useOneAtATime(async () => {
    if (!site) return
    siteCodeTracker.adClickedWithObject(site)
    if (fixbarClick) fixbarClick(site)
    else if (site.link) await nav.navigateWithAction(site.link)
  })
  if (!site?.pic) return null
  const size = { width: rpx(width), height: rpx(height) }
  return (
    <FloatingHolder ref={holder} width={width} height={height} startPosition={startPosition} zIndex={zIndex}>
      <ExView
        expInfo={siteCodeTracker.getOptionsBySitInfo(site)}
        repeatableWithInfoChanged
        accessibilityLabel={site.sceneName}
        onClick={open}
      >
        <NetworkImage src={site.pic} needDefaultImage={false} style={size} />
      </ExView>
    </FloatingHolder>
  )
}
