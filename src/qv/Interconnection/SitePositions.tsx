import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { FrequencyManager } from './FrequencyManager'
import { type SiteData, siteCodeService } from './siteCodeService'
import { siteCodeTracker } from './siteCodeTracker'

/** What the positions hold, in their order, without those that the customer has closed today. */
async function openSites(positions: string[], token?: string): Promise<SiteData[]> {
  const sites = await siteCodeService.getSites(positions, token)
  const closed = await Promise.all(sites.map(({ siteCode }) => FrequencyManager.checkToday(siteCode)))
  return sites.filter(({ pic }, index) => pic && !closed[index])
}

interface SitePositionsProps {
  /** The keys of the page's positions. */
  type: string[]
  /** Of the customer, where the page knows it; another one has the positions asked anew. */
  token?: string
}

/** Notices of the marketing side: a picture for each position that holds one, until the customer closes it. */
export function SitePositions({ type, token }: SitePositionsProps) {
  const [sites, setSites] = useState<SiteData[]>([])
  const keys = type.join()
  useEffect(() => {
    let isWanted = true
    openSites(keys.split(','), token).then(
      (found) => isWanted && setSites(found),
      (error) => console.warn('SitePositions', error),
    )
    return () => {
      isWanted = false
    }
  }, [keys, token])

  function close(siteCode: string) {
    setSites(sites.filter((site) => site.siteCode !== siteCode))
    FrequencyManager.todayClose(siteCode)
  }
  if (sites.length === 0) return null
  return (
    <View style={styles.notices}>
      {sites.map((site) => (
        <Notice key={site.siteCode} site={site} onClose={() => close(site.siteCode)} />
      ))}
    </View>
  )
}

function Notice({ site, onClose }: { site: SiteData; onClose: () => void }) {
  const open = useOneAtATime(async () => {
    if (!site.link) return
    siteCodeTracker.adClickedWithObject(site)
    await nav.navigateWithAction(site.link)
  })
  const [isDrawn, setDrawn] = useState(false)
  return (
    <View style={[styles.notice, !isDrawn && styles.undrawn]}>
      <ExView
        expInfo={siteCodeTracker.getOptionsBySitInfo(site)}
        accessibilityLabel={site.sceneName}
        onClick={site.link && open}
      >
        <NetworkImage
          src={site.pic}
          mode="widthFix"
          needDefaultImage={false}
          style={styles.picture}
          onLoad={() => setDrawn(true)}
        />
      </ExView>
      <ThrottleButton
        accessibilityLabel={`关闭${site.sceneName ?? ''}`}
        style={styles.cross}
        onClick={onClose}
      >
        <X size={14} lineWidth={12} color={colors.textSoft} accessibilityLabel="" />
      </ThrottleButton>
    </View>
  )
}

const styles = StyleSheet.create({
  notices: { gap: rpx(12), paddingHorizontal: rpx(24), pointerEvents: 'box-none' },
  notice: {
    borderRadius: rpx(16),
    overflow: 'hidden',
    backgroundColor: colors.surface,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.12)',
  },
  /** Without its picture it is an empty box, and nobody has seen it. */
  undrawn: { display: 'none' },
  picture: { width: '100%', minHeight: rpx(88) },
  cross: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: rpx(72),
    height: rpx(72),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
