import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { yellowTipHeight } from '@/qv/ordering/menu/cart/cartGeometry'
import type { CartPage } from '@/qv/ordering/menu/cart/cartPages'
import { getLevelRemindInfo } from '@/qv/ordering/menu/cart/cartRules'
import { parseTipText } from '@/qv/ordering/state/cart/smartOrder'

interface YellowTipProps {
  page: CartPage
  /** A sheet stands on it. */
  isJoined: boolean
}

/** The band above the bar: what the order has earned, and what a little more would. */
export function YellowTip({ page, isJoined }: YellowTipProps) {
  const info = useAppSelector((state) => state.menu_data.promotionShowTipInfo)
  const allTips = useAppSelector((state) => state.cart_data.cartInfo?.discountTipList)
  const isMember = useAppSelector((state) => Boolean(state.initial_data.userInfo))
  if (!info?.tip) return null

  const level = getLevelRemindInfo(
    allTips,
    isMember && Boolean(DataControl.getValue('tierUpgradeOrRetainAB')),
  )
  const tips = allTips?.filter(({ tip, labelList }) => tip && labelList) ?? []
  const gap = tips.findIndex(
    ({ isShowOuterTips, differenceAmount }) => isShowOuterTips && differenceAmount > 0,
  )
  const helper = page === 'menu' ? DataControl.getLayer('smartOrderLayer') : undefined
  return (
    <View style={[styles.band, !isJoined && styles.rounded, { height: rpx(yellowTipHeight(info)) }]}>
      {info.tipList.map((line, index) => {
        const isAboutTier = level.hasLevelRemind && line.includes('<tier>')
        return (
          <View key={index} style={styles.line}>
            {isAboutTier && <Text style={styles.tierTag}>{level.isUpgrade ? '升级' : '保级'}</Text>}
            <Text numberOfLines={1} style={styles.text}>
              {parseTipText(line, isAboutTier).map(({ text, isRed, isLevelRemindFlag }, place) => (
                <Text key={place} style={isLevelRemindFlag ? styles.tier : isRed && styles.amount}>
                  {text}
                </Text>
              ))}
            </Text>
            {helper && index === gap && (
              <Pressable
                accessibilityRole="button"
                style={styles.action}
                onPress={() => helper.openAction({ collectType: tips[gap].collectType })}
              >
                <Text style={styles.actionText}>去凑单</Text>
              </Pressable>
            )}
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  // The shadow closes the seam above the bar where a point is no whole number of pixels.
  band: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FDEDCF',
    boxShadow: '0 1px #FDEDCF',
  },
  rounded: { borderTopLeftRadius: rpx(24), borderTopRightRadius: rpx(24) },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(12),
    maxWidth: rpx(702),
    height: rpx(40),
    overflow: 'hidden',
  },
  text: { flexShrink: 1, fontSize: rpx(24), color: '#333333' },
  amount: { fontWeight: '500', color: colors.kitRed },
  tier: { fontWeight: '700' },
  tierTag: {
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    backgroundColor: '#462800',
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: '#FAD7A0',
  },
  action: {
    justifyContent: 'center',
    height: rpx(40),
    paddingHorizontal: rpx(16),
    borderWidth: rpx(2),
    borderRadius: rpx(20),
    borderColor: colors.kitRed,
  },
  actionText: { fontSize: rpx(22), color: colors.kitRed },
})
