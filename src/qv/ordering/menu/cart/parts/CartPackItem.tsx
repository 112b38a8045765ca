import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { HelpIcon } from '@/qv/common-components/advanced/HelpIcon'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { PackageIcon } from '@/qv/ordering/menu/cart/pictures'
import type { CartLine } from '@/qv/ordering/state/cart/cartLine'

export function CartPackItem({
  packageInfo,
  onOpenPackExplain,
}: {
  packageInfo?: CartLine
  onOpenPackExplain(): void
}) {
  if (!packageInfo) return null
  return (
    <View role="listitem" style={styles.row}>
      <PackageIcon />
      <Pressable accessibilityRole="button" style={styles.label} onPress={onOpenPackExplain}>
        <Text style={styles.name}>{packageInfo.nameCN}</Text>
        <HelpIcon size={24} />
      </Pressable>
      <QVPrice
        size={32}
        step={8}
        price={packageInfo.showPriceInfo.price}
        originPrice={packageInfo.showOriginPriceInfo?.price}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(88),
    marginHorizontal: rpx(32),
    marginTop: rpx(8),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  label: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: rpx(8),
    marginRight: 'auto',
    paddingHorizontal: rpx(12),
  },
  name: { fontSize: rpx(26), color: colors.text },
})
