import { Image, Pressable, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatPrice } from '@/common/cashier/formatPrice'
import { CheckMark } from '@/common/cashier/parts/marks'
import type { DonationTile } from './donationService'

interface DonationItemProps {
  item: DonationTile
  showNum: number
  checked: boolean
  disabled: boolean
  onPress: () => void
}

const widths: Record<number, number | undefined> = { 1: 654, 2: 320, 3: 208 }

/** One amount to give; its picture says which. */
export function DonationItem({ item, showNum, checked, disabled, onPress }: DonationItemProps) {
  return (
    <Pressable
      role="checkbox"
      aria-label={formatPrice(item.price, '捐', '元')}
      aria-checked={checked}
      disabled={disabled}
      style={[styles.tile, { width: rpx(widths[showNum] ?? 152) }, disabled && !checked && styles.faint]}
      onPress={onPress}
    >
      <Image source={{ uri: item.path }} style={StyleSheet.absoluteFill} />
      {checked && <View style={[StyleSheet.absoluteFill, styles.border]} />}
      <View style={styles.mark}>
        <CheckMark checked={checked} size={14} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tile: { height: rpx(132), borderRadius: rpx(12), backgroundColor: colors.brandPale, overflow: 'hidden' },
  faint: { opacity: 0.5 },
  border: { borderRadius: rpx(12), borderWidth: rpx(3), borderColor: colors.kitRed },
  mark: {
    position: 'absolute',
    top: rpx(10),
    right: rpx(10),
    borderRadius: rpx(14),
    backgroundColor: colors.surface,
  },
})
