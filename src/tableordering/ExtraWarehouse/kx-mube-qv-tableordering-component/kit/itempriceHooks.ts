import { useEffect } from 'react'
import type { ViewStyle } from 'react-native'
import { useConstant } from '@/common/base-components/useConstant'
import { useLayout } from '@/common/base-components/useLayout'
import { register } from '@/common/base-core/moduleRegistry'
import { transition, wantsMotion } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

type Price = string | number

interface RollingPrice {
  price?: Price
  /** To roll through; the last one stays. One alone does not roll. */
  animatePriceList?: Price[]
  duration?: number
  /** The easing curve's control values. */
  bezier?: [number, number, number, number]
  onAnimateEnd?: () => void
}

/** The rows that roll past, and the one that stays: the last of them is none, for nothing would be seen below it. */
export function columnOf(prices: Price[]) {
  const passing = prices.slice(0, -1)
  const itemList = Array.from({ length: Math.ceil(12 / passing.length) }, () => passing).flat()
  return { itemList, target: Math.max(0, itemList.slice(0, -1).lastIndexOf(prices.at(-1)!)) }
}

const still: ViewStyle = { transform: [{ translateY: 0 }] }
const isOther = (before: ViewStyle, next: ViewStyle) => before !== next

/**
 * What a widget needs to roll its price: a box that clips, with `ref`, holds the price (unseen while it rolls) and, over
 * it, the column of `itemList` with `animateStyle`.
 */
export function useData({
  price = '',
  animatePriceList = [],
  duration = 3000,
  bezier = [0.33, 1, 0.68, 1],
  onAnimateEnd,
}: RollingPrice) {
  const playAnimate = animatePriceList.length > 1
  const { itemList, target } = playAnimate ? columnOf(animatePriceList) : { itemList: [], target: 0 }
  const { ref, domId, getLayout } = useLayout()
  const [animateStyle, setStyle] = useConstant(still)
  const latest = useLatest({ target, duration, bezier, onAnimateEnd })

  const rolled = playAnimate && animatePriceList.join()
  useEffect(() => {
    setStyle(still, isOther)
    if (!rolled) return
    let end: ReturnType<typeof setTimeout> | undefined
    let isOver = false
    const roll = ({ height }: { height: number }) => {
      if (isOver || !height) return
      const { target, duration, bezier } = latest.current
      const time = wantsMotion() ? duration : 0
      const motion = transition('transform', time, `cubic-bezier(${bezier})`)
      setStyle({ ...motion, transform: [{ translateY: -target * height }] }, isOther)
      end = setTimeout(() => latest.current.onAnimateEnd?.(), time + 100)
    }
    getLayout().then(roll, (error) => console.warn('useData', error))
    return () => {
      isOver = true
      clearTimeout(end)
    }
  }, [rolled, getLayout, setStyle])

  const widest = animatePriceList.reduce(
    (longest, next) => (String(next).length >= String(longest).length ? next : longest),
    '',
  )
  return {
    playAnimate,
    price: playAnimate ? widest : price,
    itemList,
    animateStyle: animateStyle.current,
    ref,
    domId,
  }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentItempriceHooks', { useData })
