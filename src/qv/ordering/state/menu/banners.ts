import { DataControl } from '@/qv/ordering/core/DataControl'
import type { WireBanner } from '@/qv/ordering/wire/menu'
import type { MenuBanner } from './records'

const address = (path?: string) => (path?.startsWith('http') ? path : DataControl.combineImageUrl(path))

function pointsBanner({
  pageTitle,
  titleCn,
  campaignRuleCode,
  ruleText = '',
  ...sent
}: WireBanner): MenuBanner {
  return {
    isPointsActivity: true,
    titleCn: pageTitle || titleCn,
    pageTitle,
    campaignRuleCode,
    ruleText,
    menuBannerImg: address(sent.menuBannerImg),
    headBannerImg: address(sent.headBannerImg),
    futureImgUrl: address(sent.menuBannerImg),
  }
}

function pictureBanner({
  titleCn,
  relationType,
  linkedClassId,
  linkedUrl,
  descCn,
  futureImgUrl,
}: WireBanner) {
  return { titleCn, relationType, linkedClassId, linkedUrl, descCn, futureImgUrl: address(futureImgUrl) }
}

export function formatMenuBannerList(banners: WireBanner[] = []): MenuBanner[] {
  return banners.flatMap((banner) => [
    ...(banner.menuBannerImg ? [pointsBanner(banner)] : []),
    ...(banner.futureImgUrl ? [pictureBanner(banner)] : []),
  ])
}
