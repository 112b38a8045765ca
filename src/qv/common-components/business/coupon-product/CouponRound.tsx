import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface CouponRoundProps {
  title: string
  /** Nothing more is to be chosen. */
  isServed: boolean
  cells: ReactNode[]
}

/** Some dishes of a coupon, three in a row, under what can be taken of them. */
export function CouponRound({ title, isServed, cells }: CouponRoundProps) {
  if (cells.length === 0) return null
  const color = ThemeColorManager.getPrimaryColor()
  const open = { color, borderColor: color, backgroundColor: ThemeColorManager.getSecondaryColor(0.06) }
  return (
    <>
      <Text role="heading" style={[styles.title, !isServed && open]}>
        {isServed ? '选好了' : title}
      </Text>
      <View style={styles.cells}>{cells}</View>
    </>
  )
}

const styles = StyleSheet.create({
  title: {
    height: ypx(24),
    marginVertical: ypx(12),
    marginHorizontal: ypx(3),
    borderWidth: ypx(1),
    borderColor: '#F4F4F4',
    borderRadius: ypx(8),
    backgroundColor: colors.page,
    fontSize: ypx(12),
    lineHeight: ypx(22),
    textAlign: 'center',
    color: '#333333',
  },
  cells: { flexDirection: 'row', flexWrap: 'wrap' },
})
