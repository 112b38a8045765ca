import { tracker } from '@/common/tracking/tracker'
import type { SiteData } from './siteCodeService'

export const siteCodeTracker = {
  getOptionsBySitInfo: ({
    siteCode,
    sceneName,
    sceneChannel,
    channel,
    channelName,
    groupMember,
  }: SiteData) => ({
    id: 'hl_app',
    positionId: siteCode,
    ext: { siteCode, sceneName, sceneChannel, siteRecommend: { channel, channelName }, groupMember },
  }),
  adClickedWithObject(site: SiteData) {
    tracker.adClickedWithObject(siteCodeTracker.getOptionsBySitInfo(site))
  },
}
