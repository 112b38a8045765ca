import { tdTracker } from '@/common/tracking/tdTracker'
import { tracker } from '@/common/tracking/tracker'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { exposureOf, labelOf, trackClick, trackPage } from '@/qv/product-detail/sheet/productEvents'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import { isPricedByCount } from './selection'

const kindOf = ({ menuFlag }: ProductDetail) =>
  menuFlag === 'P' ? '套餐内单品' : !menuFlag || menuFlag.includes('M') ? '套餐内套餐' : '套餐内多规格'

const getParams = ({ portalSource }: MealParams, detailInfo?: ProductDetail) => ({
  type: detailInfo && isPricedByCount(detailInfo) ? 'N件N折' : '套餐',
  ...(portalSource && { portalSource }),
})

export const trackBack = (params: MealParams, detailInfo?: ProductDetail) =>
  trackClick('setmeal_back', getParams(params, detailInfo))

/** The events of one set meal's page. */
export function mealTracking(params: MealParams, detailInfo: ProductDetail) {
  const { nameCn, linkId, uniqueId = '', orderId = '', primeBtnName, roundList } = detailInfo
  const page = getParams(params, detailInfo)
  const combo = labelOf(detailInfo)
  const source = { combo, sourcetype: params.sourcetype, uniqueid: uniqueId || params.uniqueid || '' }
  const button = { ...page, ...source, product: combo }

  return {
    uniqueId: source.uniqueid,
    loaded: () => tracker.trackEvent('menuDetailResult', { orderId, nameCn, linkId, uniqueId }),
    shown(mealSubButtonAB: string) {
      const hasPizza = roundList.some(({ itemList }) =>
        itemList.some((item) => item.categoryType === 'jcbisa'),
      )
      const variants = { abtype: mealSubButtonAB === '2' ? 'A' : 'B', ispizza: hasPizza ? 'Y' : 'N' }
      trackPage('setmeal_page', { ...button, ...variants, primeBtnName })
    },
    /** A tap on a dish or on its place on the plate, which may be empty. */
    dish(name: string, dish?: ProductDetail, roudnum = dish?.roundId) {
      const product = dish ? labelOf(dish) : ''
      trackClick(name, { ...source, product, type: dish ? kindOf(dish) : '套餐内多规格', roudnum }, product)
    },
    round: (round: string[]) =>
      trackClick('setmeal_mealrotation', { ...page, ...source, round }, round.join()),
    subHeading: (iconName: string) =>
      trackClick('setmeal_secondaryclassification', { ...page, iconName }, iconName),
    review() {
      tdTracker.onEvent(
        'setmeal_packagedetails_click',
        '点击查看套餐明细',
        {},
        `app_${params.brand || 'qvpd'}_`,
      )
      trackClick('setmeal_orderedfood', page)
    },
    add: () => trackClick('setmeal_addtocart', button),
    roundExposure: (round: string[]) => exposureOf('setmeal_mealrotation', { ...source, round }),
    addExposure: () => exposureOf('setmeal_addtocart', button, `setmeal_addtocart${combo}`),
  }
}

export type MealTracking = ReturnType<typeof mealTracking>
