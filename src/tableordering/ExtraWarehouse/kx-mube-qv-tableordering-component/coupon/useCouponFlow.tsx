import { menuActions } from '@table/state/menu/slice'
import { queryVGoldAndCouponList } from '@table/state/offers/claims'
import { checkCoupon, chooseFoodCoupon, drainageTarget } from '@table/state/offers/couponEngine'
import type { CouponFood, PreparedCoupon } from '@table/state/offers/couponFoods'
import type { CouponKind } from '@table/state/offers/couponRequest'
import { couponActions } from '@table/state/offers/couponSlice'
import { cancelCoupon, getCouponList } from '@table/state/offers/coupons'
import { getCouponExtandObj } from '@table/state/offers/couponView'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { paysFirst } from '@table/state/orders/paysFirst'
import { tableOrder } from '@table/state/orders/slice'
import { hideConfirm, showConfirm, showToast } from '@table/utils/dialogs'
import { addGiveaway, isMadeFirst } from '@tableKit/chooseGiveaways/addGiveaway'
import { ChooseGiveaways } from '@tableKit/chooseGiveaways/ChooseGiveaways'
import type { GiveawayEntry } from '@tableKit/chooseGiveaways/giveaways'
import { type ReactNode, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useLatest } from '@/platform/useLatest'
import type { ShownCoupon } from './couponCard'

interface CouponFlowOptions {
  useType?: CouponKind
  /** What is said when a coupon is on the order, and when it is off again. */
  texts?: { used: string; cancelled?: string }
  /** It cannot be used now, and there is no row that says why. */
  onIdle?(coupon: ShownCoupon): void
  /** The cart shows what a coupon has brought. */
  opensCart?: boolean
  /** Off: a coupon is taken off without a question. */
  asksToCancel?: boolean
  /** The order has another set of coupons now. */
  onChanged?(): void
}

/** Of a coupon for one dish that has to be made first, that dish: a list of dishes would hold nothing else. */
function onlyDish({ promotion: { conditionItems, items } }: PreparedCoupon): CouponFood | undefined {
  const [dish, ...others] = [...conditionItems, ...items].filter(({ available }) => available)
  return others.length === 0 && dish?.maxSelectCount === 1 && isMadeFirst(dish) ? dish : undefined
}

const withDish = (coupon: PreparedCoupon, dish: GiveawayEntry) => {
  const isReduced = coupon.promotion.items.length === 1
  return { coupon, item: isReduced ? [dish] : [], conditionItem: isReduced ? [] : [dish] }
}

/** From the tap on a coupon to the order with or without it. `chooser` is to be drawn: the choice of its dishes. */
export function useCouponFlow(given: CouponFlowOptions) {
  const options = useLatest(given)
  const [choosing, setChoosing] = useState<PreparedCoupon>()

  const [actions] = useState(() => {
    function used() {
      changed(options.current.texts?.used)
      if (options.current.opensCart) store.dispatch(menuActions.updateAutoOpenCartFlag(true))
    }
    function changed(text?: string) {
      if (text) showToast(text)
      void queryVGoldAndCouponList({ showLoading: false })
      options.current.onChanged?.()
    }
    async function takeOff(coupon: ShownCoupon) {
      const { code } = await cancelCoupon(coupon)
      if (code !== 0) return
      void getCouponList()
      changed(options.current.texts?.cancelled)
    }
    async function choose(payload: Parameters<typeof chooseFoodCoupon>[0]) {
      const isUsed = await chooseFoodCoupon(payload, options.current.useType)
      if (isUsed) used()
      return isUsed
    }
    return {
      choose,
      async use(coupon: ShownCoupon) {
        const outcome = await checkCoupon(coupon, options.current.useType)
        if (outcome?.state === 'idle') options.current.onIdle?.(coupon)
        if (outcome?.state === 'used') used()
        if (outcome?.state !== 'choose') return
        const dish = onlyDish(outcome.coupon)
        if (dish) await addGiveaway(dish, outcome.coupon, (made) => choose(withDish(outcome.coupon, made)))
        else setChoosing(outcome.coupon)
      },
      cancel(coupon: ShownCoupon) {
        if (options.current.asksToCancel === false) return void takeOff(coupon)
        const then = (next?: () => unknown) => () => {
          hideConfirm()
          next?.()
        }
        showConfirm({
          title: '是否取消使用该张优惠券',
          opts: [
            { text: '返回', color: true, back: true, onClick: then() },
            { text: '确认取消', onClick: then(() => takeOff(coupon)) },
          ],
        })
      },
    }
  })

  const chooser: ReactNode = choosing && (
    <ChooseGiveaways
      coupon={choosing}
      onChooseFoodCoupon={actions.choose}
      onClose={() => setChoosing(undefined)}
    />
  )
  return { ...actions, chooser }
}

/** Where one pays first, the discount centre shows a coupon that cannot be used, with the reason. */
export function explainCoupon({ couponCode, used }: ShownCoupon) {
  if (!paysFirst(tableOrder())) return showToast(used ? '券已加入购物车' : '抱歉！该优惠券暂不可用')
  store.dispatch(couponActions.updateIsMenuCoupon(true))
  store.dispatch(couponActions.updateBundleCouponCode(couponCode))
  store.dispatch(vjinActions.showDiscountCenter(true))
}

/** The menu goes to the class that the coupon leads to, as soon as it is in view. */
export function followDrainage(coupon: ShownCoupon) {
  const { MenuTargetTA } = getCouponExtandObj(coupon)
  store.dispatch(couponActions.updateDrainageCouponJump(drainageTarget(MenuTargetTA)))
}
