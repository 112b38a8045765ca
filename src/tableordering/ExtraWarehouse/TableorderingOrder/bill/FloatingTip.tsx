import type { TableOrder } from '@table/wire/order'
import { type RefObject, useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, type View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { elementOf } from '@/platform/element'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { getCouponInfo } from './couponCounters'
import { TIPPED_ROWS, type TippedRow, tipBelow, visibleLimit } from './floatingTip'
import { vjinText } from './vjinText'

export type RowPlaces = Partial<Record<TippedRow, View | null>>

interface FloatingTipProps {
  order: TableOrder
  places: RefObject<RowPlaces>
  /** The diner has begun to look further down. */
  isScrolled: boolean
}

export const showRow = (places: RefObject<RowPlaces>, row: TippedRow) =>
  elementOf(places.current[row] ?? null)?.scrollIntoView({ block: 'center', behavior: 'smooth' })

/** The offers come one after the other; so long nothing has moved any more. */
const untilStill = 350

/** Says what could be saved below the edge of the screen. */
export function FloatingTip({ order, places, isScrolled }: FloatingTipProps) {
  const [tip, setTip] = useState<ReturnType<typeof tipBelow>>()
  const coupons = useAppSelector(({ coupon }) => coupon.couponList)
  const godTip = useAppSelector(({ orders }) => orders.collectOrderYellowTip.greatTips)
  const vjin = useAppSelector((state) => state.vjin)
  useEffect(() => {
    if (isScrolled) return
    const timer = setTimeout(() => {
      const tops = Object.fromEntries(
        TIPPED_ROWS.flatMap((row) => {
          const { top, height } = elementOf(places.current[row] ?? null)?.getBoundingClientRect() ?? {}
          return height ? [[row, top]] : []
        }),
      )
      setTip(
        tipBelow({
          tops,
          limit: visibleLimit(Boolean(godTip?.available)),
          availableCoupons: coupons.length && getCouponInfo().availableCoupons.length,
          godTip,
          vjin: vjinText(order, vjin),
        }),
      )
    }, untilStill)
    return () => clearTimeout(timer)
  }, [order, coupons, godTip, vjin, isScrolled, places])

  if (!tip || isScrolled) return null
  return (
    <Pressable role="button" style={styles.tip} onPress={() => showRow(places, tip.row)}>
      <Text style={styles.text}>{tip.text}</Text>
      <QVIcon type="arrow-down" size={24} color={colors.surface} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: ypx(4),
    height: ypx(30),
    marginTop: ypx(-38),
    marginBottom: ypx(8),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(15),
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  text: { fontSize: ypx(12), color: colors.surface },
})
