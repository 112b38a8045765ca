/*
 * Describes one seasonal page made of pictures with areas to tap. Positions and sizes are
 * fractions of the picture, so they hold at any width. The first picture has one large area that
 * offers two ways to order; the second is a grid of four dishes. The dishes list supplies both the
 * grid's picture address and its areas, which keeps the two in the same order.
 */
import type { PictureActivity } from '@/qv/publicPicturePlus/wire'
import { dishLink } from '../api/dishLink'
import type { Feature } from '../feature'
import { dishNamed } from '../model/products'
import { posterOf } from '../pictures/campaigns'
import { drawPictureTiles } from '../pictures/pictureTiles'

/**
 * Has no query of its own, so each link below starts one with its label.
 */
const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'
const points = {
  appJumpPath: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/pointsCoupon/home?cid=exchange',
}

/** Four dishes in the order of their places: two rows of two. */
const dishes = [
  { linkId: dishNamed('海陆至尊比萨'), name: '看看这款比萨' },
  { linkId: dishNamed('夏威夷风光比萨'), name: '再看一款比萨' },
  { linkId: dishNamed('栗子蒙布朗'), name: '当季甜品' },
  { linkId: dishNamed('双人欢享餐'), name: '双人欢享餐' },
]

const picturePage: Feature = {
  painters: { pictureTiles: drawPictureTiles },
  // The origin is needed because every picture here is given by an absolute address.
  files(origin) {
    // All posters made here are green and show the same dish; only size and words vary.
    const poster = (size: string, title: string, sub: string) =>
      origin + posterOf('10401', size, { tone: 'green', title, sub })
    // In the grid, an odd index goes to the right column and an index below 2 to the top row:
    // index 2 lands at left 0.03, top 0.5. Each area is 0.46 wide, so the left one ends at 0.49,
    // just short of the right one at 0.51. A fifth dish would fall on the place of the third.
    const season: PictureActivity = {
      baseData: {},
      pageData: {
        hasHeader: true,
        pictures: [
          {
            src: poster('w=750&h=1500', '当季尝鲜季', '挑一款，马上送到'),
            areas: [
              {
                name: '去点餐',
                left: 0.1,
                top: 0.3,
                width: 0.8,
                height: 0.65,
                links: [
                  {
                    name: '外送到家',
                    icon: origin + posterOf('10401', 'w=200&h=200'),
                    linkConfig: { appJumpPath: `${menu}?label=delivery` },
                  },
                  {
                    name: '到店自取',
                    icon: origin + posterOf('10403', 'w=200&h=200', { tone: 'green' }),
                    linkConfig: { appJumpPath: `${menu}?label=takeout` },
                  },
                ],
              },
            ],
          },
          {
            src: `${origin}/pictures/pictureTiles/${dishes.map(({ linkId }) => linkId).join('-')}.svg`,
            areas: dishes.map(({ linkId, name }, index) => ({
              name,
              left: index % 2 ? 0.51 : 0.03,
              top: index < 2 ? 0.02 : 0.5,
              width: 0.46,
              height: 0.46,
              linkConfig: { appJumpPath: dishLink(linkId) },
            })),
          },
        ],
        tip: { text: 'V金也能换好券，100V金起', linkConfig: points },
        shareObj: {
          shareTitle: '当季尝鲜季',
          shareDesc: '挑一款，马上送到',
          shareImg: poster('w=520&h=416', '当季尝鲜季', '马上送到'),
        },
      },
    }
    return { 'qvapp/campaigns/publicPicturePlus/season.json': season }
  },
}

export default picturePage
