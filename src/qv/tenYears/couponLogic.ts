import { store, type Thunk } from '@/common/base-core/store/store'
import { actions } from './state'
import type { CouponCheck, CouponSending } from './wire'

interface CouponService {
  checkCouponAvailable(activity: { activityId: string }): Promise<CouponCheck>
  sendCoupon(activity: { activityId: string }): Promise<CouponSending>
}

/** Sends the member the report's coupon, unless it was sent before. `onDone` hears of the end in every case. */
export function handleCouponLogic(service: CouponService, onDone?: () => void): Thunk<Promise<void>> {
  return async (dispatch, getState) => {
    try {
      const { claimed, activityId } = getState().qv_tenYears.coupon
      if (claimed) return
      const { body } = await service.checkCouponAvailable({ activityId })
      // Who may have the coupon already is sent no second one.
      if (typeof body?.received !== 'boolean') throw new Error('It is not known whether the coupon was sent.')
      if (body.received) return
      const reply = await service.sendCoupon({ activityId })
      if (reply.body && Number.parseInt(String(reply.errorCode), 10) === 0)
        dispatch(actions.setCouponClaimed(true))
    } catch (error) {
      console.error('领券逻辑处理失败:', error)
    } finally {
      onDone?.()
    }
  }
}

export const dispatchCouponLogic = (service: CouponService, onDone?: () => void) =>
  store.dispatch(handleCouponLogic(service, onDone))
