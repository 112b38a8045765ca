/*
 * Reports what the customer does on the page for choosing two halves. Clicks go through one helper
 * that sends the same parameters to both trackers, while the page load calls each of them itself.
 */
import { tdTracker } from '@/common/tracking/tdTracker'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { labelOf, trackClick, trackPage } from '@/qv/product-detail/sheet/productEvents'
import { componentsData } from '@/qv/product-detail/state/slice'
import type { Pizza } from './pizza'

type Params = Record<string, string>

/**
 * The brand is read at each event, not once at import, and 'qvpd' stands in when there is none.
 */
const trackLegacy = (code: string, label: string, params: Params = {}) =>
  tdTracker.onEvent(code, label, params, `app_${componentsData().doublePizza?.brand || 'qvpd'}_`)

function click(name: string, label: string, params: Params = {}) {
  trackLegacy(`doublepizzachoice_${name}_click`, label, params)
  trackClick(`doublepizzachoice_${name}`, params)
}

/**
 * Crust and size, toppings, then tastes, as in `Thin/Large_Cheese*2_Ham/Tuna`. Blank toppings are
 * dropped, but a half without a taste keeps its place: `Ham/`.
 */
const normsOf = ({ baseSizeArr, toppingArr, tasteData }: Pizza) =>
  [baseSizeArr, toppingArr.flatMap(({ text }) => text || []), tasteData.map(({ title }) => title)]
    .map((words) => words.join('/'))
    .join('_')

/** The events of the half-and-half page; each goes to both trackers. */
export const track = {
  loaded() {
    trackLegacy('doublepizzachoice_page_load', '菜单页—双拼披萨选择页加载')
    trackPage('doublepizzachoice_page', {})
  },
  back: () => click('back', '点击返回'),
  closeHalf: () => click('pictureclose', '点击头图关闭叉号'),
  label: (iconName: string) => click('secondaryclassification', '点击二级分类', { iconName }),
  topping: (product: ProductDetail, { toppingArr }: Pizza) =>
    click('norms', '点击选芝士', {
      product: labelOf(product),
      addcheese: toppingArr.length > 0 ? 'yes' : 'no',
    }),
  add: (product: ProductDetail, pizza: Pizza) =>
    click('addtocart', '点击加入购物车', { product: labelOf(product), norms: normsOf(pizza) }),
}
