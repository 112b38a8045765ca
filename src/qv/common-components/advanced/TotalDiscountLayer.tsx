import { useEffect } from 'react'
import { useLatest } from '@/platform/useLatest'
import { QVPromotionList, type QVPromotionListProps } from './QVPromotionList'

interface TotalDiscountLayerProps extends QVPromotionListProps {
  /** The page that it is shown on, as tracking calls it. */
  pageType: string
  /** The tracker of that page. */
  report(
    name: string,
    event: { eventType: 'onPageEvent' | 'onClickEvent'; params: Record<string, string> },
  ): void
}

/** An order's discounts above the cart, the settlement and the order's details; reports being seen and closed. */
export function TotalDiscountLayer({ pageType, report, closeAction, ...list }: TotalDiscountLayerProps) {
  const reportSeen = useLatest(() =>
    report('discounttotalfloating_page', { eventType: 'onPageEvent', params: { pagetype: pageType } }),
  )
  useEffect(() => reportSeen.current(), [])

  function close() {
    report('discounttotalfloating_close', {
      eventType: 'onClickEvent',
      params: { pagetype: pageType, type: '1' },
    })
    closeAction?.()
  }
  return <QVPromotionList {...list} closeAction={close} />
}
