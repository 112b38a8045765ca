import { useEffect, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { eventCenter } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { queueCouponAnimationHandle } from '@/qv/ordering/order-offers/PromotionHint'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { REMARK_EVENT, REMARK_PAGE, withoutWish, withWish } from './remarkText'

const promptDelay = 1000

/** Offers a delivery without contact; some cities demand it. */
function promptNoTouch(edit: (change: (remark: string) => string) => void) {
  const config = cartState().saveCartData.noTouchDeliveryConfig
  if (config?.noTouchSwitch !== 'Y') return queueCouponAnimationHandle()
  const {
    forceCity,
    forceRemark = '',
    forceTitle = '',
    forceTip = '',
    notForceTitle = '',
    notForceTip = '',
  } = config
  const accept = () => edit((remark) => withWish(remark, forceRemark))
  function decline() {
    edit((remark) => withoutWish(remark, forceRemark))
    queueCouponAnimationHandle()
  }
  function acceptAndGoOn() {
    accept()
    queueCouponAnimationHandle()
  }
  if (forceCity) accept()
  void DataControl.openTipLayer(
    forceCity
      ? {
          titleArr: [forceTitle],
          descArr: [forceTip],
          btnArr: [{ text: '知道了' }],
        }
      : {
          titleArr: [notForceTitle],
          descArr: [notForceTip],
          btnArr: [
            { text: '不需要', handler: decline },
            { text: '需要', handler: acceptAndGoOn },
          ],
        },
  )
}

/** The remark stays on the phone until the order is submitted. */
export function useRemark(hasSettings: boolean) {
  const [remark, setRemark] = useState(() => {
    const { particulars, cartInfo } = cartState()
    return particulars?.remark ?? cartInfo?.orderRemark ?? ''
  })
  const [isPrompted, setPrompted] = useState(false)
  const isVisible = usePageVisible()

  useEffect(() => eventCenter.addEventListener(REMARK_EVENT, setRemark).remove, [])

  useEffect(() => {
    if (!hasSettings || !isVisible || isPrompted) return
    const timer = setTimeout(() => {
      setPrompted(true)
      promptNoTouch(setRemark)
    }, promptDelay)
    return () => clearTimeout(timer)
  }, [hasSettings, isVisible, isPrompted])

  const handleGoRemark = useOneAtATime(() => {
    BaseSdk.onEvent('confirmorder_ordernotes', { eventType: 'onClickEvent' })
    const jsonOrderRemarkConfig = JSON.stringify(cartState().saveCartData.orderRemarkConfig)
    return nav.navigateTo(REMARK_PAGE, { transition: 'forVertical', remark, jsonOrderRemarkConfig })
  })

  return { remark, handleGoRemark }
}
