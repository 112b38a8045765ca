/*
 * Shows the fishing offer over an order once it is asked for, the content has settled and the user
 * has a token. Closing it clears the flag in the store.
 */
import { useState } from 'react'
import { ornament } from '@/platform/ornament'
import { getFishData } from '@/qv/fishing/getFishData'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { pictureOf } from '@/qv/orderDetails/model/lines/convertOrderItems'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { doUpdateOrderDetailData } from '@/qv/orderDetails/state/slice'

const FishingPlan = ornament(() => import('@/qv/fishing/FishingPlan'))

const close = () => doUpdateOrderDetailData({ showFishingPlan: false })

/** The offer that an order brings once it is paid. */
export function OrderFishingPlanHost({ order }: { order: ShownOrder }) {
  // The key ties the offer to one user: another userCode mounts it afresh, with a new request.
  const { showFishingPlan, isContentSettled, user } = order
  // Where the pictures of dishes lie is known with the content.
  return showFishingPlan && isContentSettled && user.token ? (
    <Offer key={user.userCode} order={order} />
  ) : null
}

function Offer({ order }: { order: ShownOrder }) {
  const { user, cmsData, orderItemsData } = order
  // The state initialiser keeps one request for the life of the offer, so later changes of the
  // order do not ask again.
  const [request] = useState(() => {
    // Copies are made, so the items in the order keep their own picture names.
    const items = orderItemsData.items.map((item) => ({
      ...item,
      imageName: pictureOf(item.imageName, { cmsData }),
    }))
    return getFishData(user, { ...orderItemsData, items }, DataControl.getCurrentType())
  })
  return (
    <FishingPlan userInfo={{ token: user.token, muid: user.userCode }} request={request} onClose={close} />
  )
}
