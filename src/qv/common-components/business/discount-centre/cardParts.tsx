import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** The paid membership card in a discount centre. Prices are yuan, as they are to be read. */

interface CardHeadProps {
  name?: string
  logo?: string
  /** How many of its benefits can be used now. */
  usable: number
  saving?: string
  validityDays?: number | string
}

export function CardHead({ name, logo, usable, saving, validityDays }: CardHeadProps) {
  const summary = [
    saving !== undefined && `累计已省${saving}元`,
    validityDays !== undefined && `还剩${validityDays}天到期`,
  ].filter(Boolean)
  return (
    <View style={styles.head}>
      {!!logo && <NetworkImage src={logo} needDefaultImage={false} mode="heightFix" style={styles.logo} />}
      <Text numberOfLines={1} style={styles.headTitle}>
        {name}·
        {usable > 0 ? (
          <>
            当前有<Text style={styles.usable}>{usable}</Text>个权益可用
          </>
        ) : (
          '暂无可用权益哦'
        )}
      </Text>
      {summary.length > 0 && <Text style={styles.summary}>{summary.join('，')}</Text>}
    </View>
  )
}

interface CardBenefitProps {
  name: string
  picture?: string
  price: string
  listPrice?: string
  isUsable: boolean
  onPress(): void
}

export function CardBenefit({ name, picture, price, listPrice, isUsable, onPress }: CardBenefitProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      style={[styles.benefit, !isUsable && styles.faded]}
      onPress={onPress}
    >
      <NetworkImage src={picture} mode="aspectFill" style={styles.dish} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.price}>
          ¥{price}
          {!!listPrice && <Text style={styles.struck}>¥{listPrice}</Text>}
        </Text>
      </View>
      <Text style={styles.pill}>去使用</Text>
    </Pressable>
  )
}

const GOLD = '#F1D495'

const styles = StyleSheet.create({
  head: {
    gap: rpx(8),
    padding: rpx(32),
    borderRadius: rpx(16),
    backgroundImage: 'linear-gradient(110deg, #4A3A2A, #1F1A15)',
  },
  headTitle: { fontSize: rpx(32), fontWeight: '600', color: GOLD },
  usable: { marginHorizontal: rpx(4), color: colors.surface },
  summary: { fontSize: rpx(24), color: GOLD, opacity: 0.8 },
  benefit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(20),
    padding: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  faded: { opacity: 0.5 },
  dish: { width: rpx(128), height: rpx(128), borderRadius: rpx(12), overflow: 'hidden' },
  texts: { flex: 1, gap: rpx(12) },
  name: { fontSize: rpx(28), fontWeight: '500', color: '#111111' },
  price: { fontSize: rpx(36), fontWeight: '600', color: colors.kitRed },
  struck: {
    marginLeft: rpx(8),
    fontSize: rpx(22),
    fontWeight: '400',
    color: colors.textFaint,
    textDecorationLine: 'line-through',
  },
  pill: {
    paddingHorizontal: rpx(28),
    borderRadius: rpx(28),
    backgroundColor: GOLD,
    fontSize: rpx(24),
    lineHeight: rpx(54),
    color: '#462800',
  },
  logo: { height: rpx(48) },
})
