import { useEffect, useRef, useState } from 'react'
import type { ScrollView, View } from 'react-native'
import { measureNode } from '@/platform/measure'
import { wantsMotion } from '@/platform/motion'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import type { BenefitTabKey } from '@/qv/common-components/business/benefit/constants'

/** The layer has slid up by then. */
const COUPON_POSITION_DELAY = 300
const COUPON_SCROLL_ANIMATION_DURATION = 100
const COUPON_HIGHLIGHT_START_DELAY = 120
export const COUPON_HIGHLIGHT_DURATION = 2000

export const getBenefitCouponPositionAnchorId = (tab: BenefitTabKey, coupon: BenefitCoupon, index: number) =>
  `benefit-coupon-${tab}-${coupon.couponActivityId}-${index}`

/** The browser's own smooth scrolling would still be under way when the flash begins. */
function scrollBenefitListTo(list: ScrollView | null, offset: number) {
  const node: HTMLElement | undefined = list?.getScrollableNode()
  if (!node) return
  const [from, began] = [node.scrollTop, performance.now()]
  requestAnimationFrame(function step() {
    const share = wantsMotion() ? (performance.now() - began) / COUPON_SCROLL_ANIMATION_DURATION : 1
    node.scrollTop = from + (offset - from) * Math.min(1, share)
    if (share < 1) requestAnimationFrame(step)
  })
}

/** Scrolls the layer's list to one coupon, which then flashes for a while. */
export function useCouponHighlight() {
  const list = useRef<ScrollView>(null)
  const cards = useRef(new Map<string, View | null>())
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [anchorId, setAnchorId] = useState('')
  useEffect(() => () => clearTimeout(timer.current), [])

  function after(delay: number, step: () => void) {
    clearTimeout(timer.current)
    timer.current = setTimeout(step, delay)
  }

  function clear() {
    clearTimeout(timer.current)
    setAnchorId('')
  }

  /** The coupon is looked for only after the delay, when the list is drawn with the newest data. */
  function position(findAnchorId: () => string | undefined) {
    after(COUPON_POSITION_DELAY, () => {
      const target = findAnchorId() ?? ''
      const card = cards.current.get(target)
      clear()
      if (!card) return
      scrollBenefitListTo(list.current, measureNode(card).y)
      after(COUPON_HIGHLIGHT_START_DELAY, () => {
        setAnchorId(target)
        after(COUPON_HIGHLIGHT_DURATION, clear)
      })
    })
  }

  const cardRef = (id: string) => (view: View | null) => void cards.current.set(id, view)
  return { list, cardRef, anchorId, position, clear }
}
