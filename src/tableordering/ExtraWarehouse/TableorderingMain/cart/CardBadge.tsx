import { dealPrice } from '@table/menu/prices'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'

interface CardBadgeProps {
  isHidden: boolean
  bottom: number
  onOpen(): void
}

/** Tells what the membership card would save on this order, until it is bought or the diner closes it. */
export default function CardBadge({ isHidden, bottom, onOpen }: CardBadgeProps) {
  const saving = useAppSelector(({ orders }) =>
    orders.onlyBuyPrimeState ? 0 : (orders.onSalePrime?.cardDisAmount ?? 0),
  )
  const [isClosed, setClosed] = useState(false)
  if (isHidden || isClosed || saving <= 0) return null
  return (
    <View style={[styles.badge, { bottom }]}>
      <Text numberOfLines={1} style={styles.title}>
        开卡立省¥{dealPrice(saving)}
      </Text>
      <Pressable accessibilityRole="button" style={styles.button} onPress={onOpen}>
        <Text style={styles.buttonText}>去开通</Text>
      </Pressable>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="关闭"
        style={styles.close}
        onPress={() => setClosed(true)}
      >
        <Text style={styles.closeText}>×</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    left: ypx(12),
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(6),
    width: ypx(97),
    height: ypx(66),
    borderTopLeftRadius: ypx(10),
    borderTopRightRadius: ypx(10),
    backgroundColor: '#FBE3BC',
  },
  title: { fontSize: ypx(12), fontWeight: '600', color: '#783000' },
  button: { paddingHorizontal: ypx(10), borderRadius: ypx(10), backgroundColor: '#462800' },
  buttonText: { fontSize: ypx(11), lineHeight: ypx(20), color: '#F5E5C6' },
  close: {
    position: 'absolute',
    top: ypx(-6),
    right: ypx(-6),
    width: ypx(16),
    height: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  closeText: { textAlign: 'center', fontSize: ypx(12), lineHeight: ypx(15), color: colors.surface },
})
