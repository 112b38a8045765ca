import type { ReactNode, Ref } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { HelpIcon } from '@/qv/common-components/advanced/HelpIcon'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'

interface OfferRowProps {
  icon: ReactNode
  title: string
  /** Stands after the title. */
  tag?: ReactNode
  /** Fen that it takes off now; else what could be had; else why there is nothing. */
  deduction?: number
  chance?: string
  otherwise: string
  /** The coupons' row writes smaller than the others, and has its deduction on a chip. */
  isOfCoupons?: boolean
  /** Where a chosen discount starts its flight to the checkout bar. */
  rightRef?: Ref<View>
  onPress?(): unknown
  onHelp?(): unknown
}

/** One kind of discount in the bill. */
export function OfferRow(props: OfferRowProps) {
  const { icon, title, tag, rightRef, onPress, onHelp } = props
  // Whoever taps the name means the row too. Keys and screen readers have the button at its end.
  const Row = onPress ? Pressable : View
  return (
    <Row role="group" aria-label={title} tabIndex={-1} style={[look.row, styles.row]} onPress={onPress}>
      {icon}
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {onHelp && (
        <Pressable role="button" aria-label={`${title}规则`} onPress={onHelp}>
          <HelpIcon size={28} />
        </Pressable>
      )}
      {tag}
      <Pressable role="button" disabled={!onPress} style={[look.row, styles.right]} onPress={onPress}>
        <View ref={rightRef} style={styles.standing}>
          <Standing {...props} />
        </View>
        {onPress && <QVIcon type="arrow-right" size={32} color={ink.hint} />}
      </Pressable>
    </Row>
  )
}

function Standing({ deduction = 0, chance, otherwise, isOfCoupons }: OfferRowProps) {
  if (deduction > 0)
    return <Text style={isOfCoupons ? styles.chip : styles.deduction}>{`-¥${primePrice(deduction)}`}</Text>
  return (
    <Text numberOfLines={1} style={chance ? [styles.chance, isOfCoupons && styles.small] : styles.nothing}>
      {chance || otherwise}
    </Text>
  )
}

/** A character on a red square, for a row without a picture. */
export const RowBadge = ({ sign }: { sign: string }) => <Text style={styles.badge}>{sign}</Text>

const styles = StyleSheet.create({
  row: { height: rpx(76), gap: rpx(8) },
  title: { maxWidth: rpx(200), fontSize: rpx(28), color: ink.strong },
  right: { flex: 1, alignSelf: 'stretch', justifyContent: 'flex-end' },
  standing: { flexShrink: 1, justifyContent: 'center', height: rpx(40) },
  deduction: { fontSize: rpx(28), fontWeight: '500', color: colors.kitRed },
  chance: { fontSize: rpx(28), color: colors.kitRed },
  small: { fontSize: rpx(26) },
  chip: {
    paddingHorizontal: rpx(12),
    borderRadius: rpx(8),
    lineHeight: rpx(36),
    fontSize: rpx(26),
    fontWeight: '700',
    color: colors.kitRed,
    backgroundColor: '#FFE5E3',
  },
  nothing: { fontSize: rpx(26), color: colors.textSoft },
  badge: {
    width: rpx(32),
    borderRadius: rpx(8),
    lineHeight: rpx(32),
    textAlign: 'center',
    fontSize: rpx(20),
    fontWeight: '700',
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
})
