import { type ReactNode, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useLatest } from '@/platform/useLatest'
import { menuActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'
import { queryVGoldAndCouponList } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/claims'
import {
  checkCoupon,
  chooseFoodCoupon,
  drainageTarget,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/couponEngine'
import type { PreparedCoupon } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/couponFoods'
import type { CouponKind } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/couponRequest'
import { couponActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/couponSlice'
import {
  cancelCoupon,
  getCouponList,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/coupons'
import { getCouponExtandObj } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/couponView'
import {
  hideConfirm,
  showConfirm,
  showToast,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { ChooseGiveaways } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/chooseGiveaways/ChooseGiveaways'
import type { ShownCoupon } from './couponCard'

interface CouponFlowOptions {
  useType?: CouponKind
  /** What is said when a coupon is on the order, when it is off again, and where no row says why it cannot be used. */
  texts?: { used: string; cancelled?: string; idle?: string }
  /** The cart shows what a coupon has brought. */
  opensCart?: boolean
  /** Off: a coupon is taken off without a question. */
  asksToCancel?: boolean
  /** The order has another set of coupons now. */
  onChanged?(): void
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
    return {
      async use(coupon: ShownCoupon) {
        const outcome = await checkCoupon(coupon, options.current.useType)
        const { idle } = options.current.texts ?? {}
        if (outcome?.state === 'idle' && idle) showToast(idle)
        if (outcome?.state === 'used') used()
        if (outcome?.state === 'choose') setChoosing(outcome.coupon)
      },
      async useWith(payload: Parameters<typeof chooseFoodCoupon>[0]) {
        const isUsed = await chooseFoodCoupon(payload, options.current.useType)
        if (isUsed) used()
        return isUsed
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
            { text: '返回', color: true, onClick: then() },
            { text: '确认取消', onClick: then(() => takeOff(coupon)) },
          ],
        })
      },
    }
  })

  const chooser: ReactNode = choosing && (
    <ChooseGiveaways
      coupon={choosing}
      onChooseFoodCoupon={actions.useWith}
      onClose={() => setChoosing(undefined)}
    />
  )
  return { ...actions, chooser }
}

/** The menu goes to the class that the coupon leads to, as soon as it is in view. */
export function followDrainage(coupon: ShownCoupon) {
  const { MenuTargetTA } = getCouponExtandObj(coupon)
  store.dispatch(couponActions.updateDrainageCouponJump(drainageTarget(MenuTargetTA)))
}
