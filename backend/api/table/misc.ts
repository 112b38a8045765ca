import { PROMOTION_MARKER } from '@table/wire/codes'
import type { CouponRound } from '@table/wire/couponCalls'
import type { FrontendSettings, MenuBanner, Notice, StorePromotion } from '@table/wire/miscCalls'
import type { Chain } from '../../model/chain'
import { walletOf } from '../../model/offers/coupons'
import { fullGift, giftsOnSale } from '../../model/offers/fullGift'
import { twoForOne } from '../../model/offers/twoForOne'
import { reductionName, reductionTerms, terms } from '../../model/pricing'
import { icedDishes, menuAt } from '../../model/saleRules'
import { findStore } from '../../model/storeRules'
import type { ApiFamily, Call } from '../family'
import { orderGiftsApi } from '../orderDetails/gifts'
import { orderPointsApi } from '../orderDetails/points'
import { bannerPicture, menuBanners } from '../ordering/banners'
import { tableBenefitsApi } from './benefits'
import { isListed } from './couponRecords'
import { refused, type TableCallOf, tableFamily } from './family'
import { productRecords } from './menuItems'
import { cardOffer } from './orderRecord'

/** In this store guests choose the membership card before they sign in. */
const sellsCardsToGuests = 'SHA003'

const notices: Notice[] = [
  { textType: '1', iconText: '满减', textCn: reductionTerms, sort: 1 },
  { textType: '1', iconText: '满赠', textCn: `${fullGift.name}一份`, sort: 2 },
  {
    textType: '2',
    iconText: '优惠说明',
    textCn: '满减按优惠后的餐品金额计算，可与优惠券、V金同享；会员卡费用不参与满减。',
    linkedUrl: 'mj',
    sort: 1,
  },
  {
    textType: '3',
    iconText: '冰品提示',
    textCn: '冰品易融化，会在主餐之后为您上桌。',
    linkedUrl: icedDishes,
    sort: 1,
  },
]

/** The delivery's banners, one that needs a coupon, and one above the menu. */
const banners: MenuBanner[] = [
  ...menuBanners.map(
    ({ titleCn, relationType, linkedClassId, linkedUrl, futureImgUrl, ...points }): MenuBanner => ({
      ...points,
      bannerType: 1,
      titleCn,
      relationType,
      linkedClassId,
      linkId: relationType === 4 ? linkedUrl : undefined,
      pictureUrl: futureImgUrl ?? points.menuBannerImg,
    }),
  ),
  {
    bannerType: 1,
    titleCn: '免费小食',
    relationType: 15,
    linkedUrl: 'C1003',
    pictureUrl: bannerPicture('snack', '您有一份免费小食', '点击立即使用兑换券'),
  },
  {
    bannerType: 19,
    titleCn: '堂食专享',
    relationType: 1,
    linkedClassId: '102',
    pictureUrl: bannerPicture('table', '堂食专享', '聚餐套餐 立省更多'),
  },
]

/** Whatever is neither dish nor order. */
export function tableMiscApi(chain: Chain) {
  const gifts = orderGiftsApi(chain)
  const points = orderPointsApi(chain)
  const benefits = tableBenefitsApi(chain)

  /** Asks another family the same question, for this diner. */
  function askOf<Data>(family: ApiFamily, route: string, { params, headers }: TableCallOf<object>): Data {
    const call: Call = {
      params: { ...params },
      headers,
      get session() {
        const session = chain.sessions.find(this.params.token)
        if (!session) throw refused('请先登录')
        return session
      },
    }
    return (family.routes[route](call) as { data: Data }).data
  }

  function storePromotions(storeCode: unknown) {
    const store = findStore(chain, storeCode) ?? chain.stores[0]
    const products = giftsOnSale(menuAt(chain, store, chain.now()).products)
    const reductions = terms.thresholds.map(
      (threshold): StorePromotion => ({
        code: `M${threshold.from}`,
        name: reductionName(threshold),
        available: 1,
        discountType: 2,
        satisfactionAmount: threshold.from,
        promotionValue: threshold.off,
        itemUnitDisAmount: threshold.off,
      }),
    )
    const gift: StorePromotion = {
      code: fullGift.code,
      name: fullGift.name,
      couponTitleCn: fullGift.name,
      available: 1,
      discountGuid: fullGift.code,
      discountRelFlag: 1,
      discountType: 1,
      satisfactionAmount: fullGift.from,
      items: products.map(({ linkId, price }) => ({
        linkId,
        price,
        realPrice: 0,
        available: store.soldOut.has(linkId) ? 0 : 1,
      })),
    }
    const drinks = twoForOne.dishes.flatMap((linkId) => chain.product(linkId) ?? [])
    const roundOf = (isFree: boolean): CouponRound => ({
      roundId: '1',
      minCount: 1,
      maxCount: 1,
      maxSelectCount: 1,
      roundItems: drinks.map(({ linkId, price }) => ({
        linkId,
        price,
        realPrice: isFree ? 0 : price,
        available: store.soldOut.has(linkId) ? 0 : 1,
      })),
    })
    const pair: StorePromotion = {
      code: twoForOne.code,
      name: twoForOne.name,
      couponTitleCn: twoForOne.name,
      available: 1,
      promotionMarkers: [PROMOTION_MARKER.TWO_FOR_ONE],
      conditionItems: [roundOf(false)],
      promotionItems: [roundOf(true)],
      useLimits: [],
    }
    const { menus, productGroup } = productRecords({ chain, store }, [...products, ...drinks])
    return { promotions: [gift, pair, ...reductions], classes: [], menuMap: { ...productGroup, ...menus } }
  }

  return tableFamily(chain, {
    querySwitches: ({ params }) => {
      const settings: FrontendSettings = {
        mapMaxNumber: 3,
        showCollectOrder: true,
        showPrePrime: params.storeCode === sellsCardsToGuests,
      }
      return {
        configMap: {
          frontendRequestTimeout: 10_000,
          menuUpdateInterval: 500,
          frontendSettings: JSON.stringify(settings),
          aIByStoreStatus: true,
        },
        miscMap: {
          menu_config: {
            switch: true,
            config: {
              yellowStripSwitch: true,
              mjTemplate1: '已满$m元，立减$n元',
              mjTemplate2: '再买$m元，可减$n元',
              mzTemplate1: '已满$m元，享$n折',
              mzTemplate2: '再买$m元，可享$n折',
            },
          },
          confirm_order_btn_config: { btnTxtAfter: '去结账' },
        },
      }
    },

    queryNotices: () => ({ noticeList: notices }),

    queryPromoData: ({ params }) => ({
      noticeInfo: { noticeList: notices },
      bannerInfo: { bannerList: banners },
      promotionInfo: storePromotions(params.store?.storeCode),
    }),

    queryUserData: (call) => ({
      vgoldInfo: askOf(benefits, 'POST /qvdiPortal/vgold/queryVInfo', call),
      primeInfo: { primeInfos: cardOffer(chain, call.table, call.diner) },
      couponCount: call.table.unplaced(() => walletOf(chain, call.member).filter(isListed).length),
    }),

    queryPromoDocByStore: () => ({
      promoDoc: {
        documentContent: '欢迎光临！请选择就餐人数，我们会为您备好餐具。',
        fullImgUrl: bannerPicture('seat', '欢迎入座', '美味即将上桌', { w: '750', h: '600' }),
      },
    }),

    pointProgress: (call) => askOf(points, 'POST /activity/pointProgress', call),
    superBanner: (call) => askOf(gifts, 'POST /activity/superBanner', call),

    /** This chain sends no notifications; it checks that the wish is one it could fulfil. */
    arrivalReminder: ({ params, caller }) => {
      if (!caller.member) return { isSuccess: false, errorMessage: '请先登录' }
      return {
        isSuccess: Boolean(findStore(chain, params.storeCode) && chain.product(params.linkId.split('-')[0])),
      }
    },
  })
}
