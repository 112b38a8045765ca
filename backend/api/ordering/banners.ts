import type { ClassBanner, WireBanner } from '@/qv/ordering/wire/menu'
import { pointsCampaign } from '../../model/offers/pointsCampaign'
import { dishNamed } from '../../model/products'

/** A banner's picture with its words, usually in the size of the menu's. */
export const bannerPicture = (id: string, title: string, sub: string, size = { w: '570', h: '176' }) =>
  `/pictures/banner/${id}.svg?${new URLSearchParams({ ...size, title, sub })}`

export const menuBanners: WireBanner[] = [
  {
    titleCn: '超值套餐',
    relationType: 1,
    linkedClassId: '102',
    futureImgUrl: bannerPicture('meals', '超值套餐', '双人欢享 立省59元'),
  },
  {
    titleCn: '栗子蒙布朗',
    relationType: 4,
    linkedUrl: dishNamed('栗子蒙布朗'),
    futureImgUrl: bannerPicture('seasonal', '当季新品', '栗子蒙布朗 点击尝鲜'),
  },
  {
    titleCn: pointsCampaign.name,
    pageTitle: pointsCampaign.name,
    campaignRuleCode: pointsCampaign.code,
    ruleText: pointsCampaign.rules.join('\n'),
    menuBannerImg: bannerPicture(
      'points',
      pointsCampaign.name,
      `下单集点 满${pointsCampaign.needed}点兑好礼`,
    ),
    headBannerImg: bannerPicture('points', pointsCampaign.name, `满${pointsCampaign.needed}点即兑`, {
      w: '750',
      h: '560',
    }),
  },
]

export const classBanners: ClassBanner[] = [
  {
    classId: '104',
    type: 1,
    relativeType: '1',
    relativeValue: '103',
    titleText: '随心双拼',
    imageUrl: bannerPicture('halves', '随心双拼', '一张比萨 两种口味'),
  },
  { classId: '102', type: 2, titleText: '超划算' },
]
