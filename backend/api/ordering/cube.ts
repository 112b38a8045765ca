import { CUBE_RELATION, type CubeBanner, type CubeReply, RECOMMEND_TYPE } from '@/qv/ordering/wire/cube'
import type { Chain } from '../../model/chain'
import { holdsCard } from '../../model/members'
import { priceCard } from '../../model/offers/membershipCards'
import { dishNamed } from '../../model/products'
import { oneOf, seeded } from '../../model/random'
import { bannerPicture } from './banners'
import { orderingFamily } from './family'
import { type MenuView, productsIn } from './menuRecords'

function banner(id: string, titleCn: string, sub: string, relationType: number, linkedUrl = ''): CubeBanner {
  const futureImgUrl = bannerPicture(id, titleCn, sub, { w: '750', h: '512' })
  return { titleCn, relationType, linkedUrl, futureImgUrl }
}

const campaigns = {
  banners: (): CubeReply => ({
    recommendType: RECOMMEND_TYPE.BANNER,
    bannerList: [
      banner('cube-new', '当季尝鲜', '栗子蒙布朗', CUBE_RELATION.PRODUCT, dishNamed('栗子蒙布朗')),
      banner('cube-coupons', '好券在手', '点餐记得用', CUBE_RELATION.COUPONS, 'C1001,C1002'),
      banner('cube-booking', '提前预约', '到点就开吃', CUBE_RELATION.BOOKING),
      banner(
        'cube-season',
        '当季尝鲜季',
        '挑一款，马上送到',
        CUBE_RELATION.DEEP_LINK,
        'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/publicPicturePlus/home?cid=season',
      ),
    ],
  }),

  products: (view: MenuView): CubeReply => ({
    recommendType: RECOMMEND_TYPE.PRODUCTS,
    qvProductList: productsIn(view)
      .filter(({ label }) => label === '热销')
      .slice(0, 10)
      .map(({ linkId }) => linkId),
  }),

  card: (view: MenuView): CubeReply => ({
    recommendType: RECOMMEND_TYPE[holdsCard(view.customer, view.time) ? 'CARD_HELD' : 'CARD_ON_SALE'],
    primeCardId: priceCard.id,
    onSalePrime: [
      {
        primeCardId: priceCard.id,
        primeMemberTypeName: priceCard.name,
        memberTypeExtandValue: JSON.stringify({
          memberTypeLogoPicUrl: `/pictures/card/${priceCard.typeId}.svg`,
        }),
      },
    ],
    qvProductList: productsIn(view)
      .filter(({ memberPrice }) => memberPrice)
      .slice(0, 10)
      .map(({ linkId }) => linkId),
  }),
}

type Campaign = 'banners' | 'products'

/** In these cities only the stores named here run a campaign; elsewhere every store has one. */
const choosyCities = ['SHA', 'HGH', 'NKG']
const chosen: Record<string, Campaign | undefined> = { SHA002: 'banners', SHA014: 'products' }

const campaignAt = (code: string) =>
  choosyCities.includes(code.slice(0, 3))
    ? chosen[code]
    : oneOf<Campaign>(seeded(code), ['banners', 'products'])

/** What stands above a store's menu. */
export const cubeApi = (chain: Chain) =>
  orderingFamily(chain, {
    '/api/v2/activity/magicCube': ({ visit: { cart }, customer }) => {
      const campaign = cart && campaignAt(cart.store.code)
      if (!campaign) return {}
      const view = {
        chain,
        store: cart.store,
        time: cart.bookingDate || chain.now(),
        takeout: !cart.address,
        customer,
      }
      // Regulars are shown what the card saves.
      const offersCard = campaign === 'products' && (customer?.level ?? 0) > 1
      return campaigns[offersCard ? 'card' : campaign](view)
    },
  })
