import { useEffect, useRef } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { type FlyPointHandle, QVFlyPoint } from '@/qv/common-components/common/fly-point/QVFlyPoint'

/** Where the cart is, in screen points. */
export const cart = { x: 100, y: WINDOW_HEIGHT - 35 }

/** Each added dish flies from the point of the tap into the cart of the page that shows this. */
export function Beans() {
  const bean = useAppSelector(({ menu }) => menu.beans)
  const isSeen = usePageVisible()
  const flight = useRef<FlyPointHandle>(null)
  const last = useRef(bean)
  useEffect(() => {
    if (bean && bean !== last.current && isSeen)
      flight.current?.start({ x: bean.pageX, y: bean.pageY, image: bean.addFoodImgUrl }, cart)
    last.current = bean
  }, [bean, isSeen])
  return <QVFlyPoint ref={flight} />
}
