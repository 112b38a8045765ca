import type { ClassBanner, WireBanner } from '@/qv/ordering/wire/menu'

/** A banner's picture with its words, in the size of the menu's. */
export const bannerPicture = (id: string, title: string, sub: string) =>
  `/pictures/banner/${id}.svg?${new URLSearchParams({ w: '570', h: '176', title, sub })}`

export const menuBanners: WireBanner[] = [
  {
    titleCn: '超值套餐',
    relationType: 1,
    linkedClassId: '102',
    futureImgUrl: bannerPicture('meals', '超值套餐', '双人欢享 立省49元'),
  },
  {
    titleCn: '栗子蒙布朗',
    relationType: 4,
    linkedUrl: '10106',
    futureImgUrl: bannerPicture('seasonal', '当季新品', '栗子蒙布朗 点击尝鲜'),
  },
]

export const classBanners: ClassBanner[] = [
  {
    classId: '104',
    type: 1,
    relativeType: '1',
    relativeValue: '103',
    imageUrl: bannerPicture('halves', '随心双拼', '一张比萨 两种口味'),
  },
  { classId: '102', type: 2, titleText: '超划算' },
]
