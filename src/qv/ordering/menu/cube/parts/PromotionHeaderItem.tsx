import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ProductStepper } from '@/qv/common-components/advanced/ProductStepper'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import {
  FULL_TITLE_WIDTH,
  HOT_LEVEL_HEIGHT,
  resolveMarketingCubeTitleRows,
  TITLE_FONT_SIZE,
} from '@/qv/ordering/menu/cube/layout'
import type { useProductListProps } from '@/qv/ordering/menu/useProductListProps'
import type { MenuItem } from '@/qv/ordering/state/menu/records'

export type Variant = 'product' | 'prime'

interface PromotionHeaderItemProps {
  data: MenuItem
  variant: Variant
  menu: ReturnType<typeof useProductListProps>
}

export const CARD_HEIGHT = 282

/** A product in the cube's window. */
export function PromotionHeaderItem({ data, variant, menu }: PromotionHeaderItemProps) {
  const cardPrice = variant === 'prime' && data.primeLabelPrice
  return (
    <View role="listitem" aria-label={data.nameCn} style={styles.card}>
      <Pressable role="button" aria-label={`查看${data.nameCn}`} onPress={() => menu.onPress(data)}>
        <View>
          <QVNetImage src={data.imgUrlN} mode="aspectFit" style={styles.picture} />
          <MarketingCubeSpecCondLabel str={data.allowOrderAlone === '0' ? '单点不送' : data.hotSaleLabel} />
        </View>
        <View style={styles.words}>
          <Title data={data} lines={variant === 'product' ? 2 : 1} />
          {!!cardPrice && (
            <Text style={styles.usual}>
              {Number(data.price) > Number(cardPrice) ? `非会员 ¥${data.price}` : data.primeLabel}
            </Text>
          )}
        </View>
      </Pressable>
      <View style={styles.foot}>
        <QVPrice price={cardPrice || data.price} isShowQi={data.isShowQi} isSpecial size={30} />
        <View style={styles.control}>
          <ProductStepper
            pluslayout
            product={data}
            count={menu.productCountMap[data.linkId] ?? 0}
            isDirect={menu.isDirectAdd(data)}
            textCanClick={menu.isEnterprise || menu.isOrderSecretary}
            onPlus={(tap) => menu.onPlus(data, { ...tap?.pluslayout, image: data.imgUrlS ?? '' })}
            onMinus={() => menu.onMinus(data)}
            onPressNum={({ currentCount, preCount }) => menu.onPressNum(data, currentCount - preCount)}
          />
        </View>
      </View>
    </View>
  )
}

function Title({ data: { showNameCnArr = [], hotLevel }, lines }: { data: MenuItem; lines: number }) {
  const title = showNameCnArr.join('')
  const row = (text: string, numberOfLines = 1) => (
    <Text numberOfLines={numberOfLines} style={styles.title}>
      {text}
    </Text>
  )
  if (!hotLevel) return row(title, lines)
  const [first, second] = resolveMarketingCubeTitleRows(title, lines)
  return (
    <>
      {!!second && row(first)}
      <View style={styles.lastRow}>
        {row(second ?? first)}
        <QVNetImage src={hotLevel} mode="heightFix" style={styles.hotLevel} />
      </View>
    </>
  )
}

function MarketingCubeSpecCondLabel({ str }: { str?: string }) {
  if (!str) return null
  return (
    <Text numberOfLines={1} style={styles.label}>
      {str}
    </Text>
  )
}

const styles = StyleSheet.create({
  card: {
    width: rpx(220),
    height: rpx(CARD_HEIGHT),
    overflow: 'hidden',
    borderRadius: rpx(16),
    backgroundColor: '#fff',
  },
  picture: { width: rpx(220), height: rpx(146) },
  label: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    maxWidth: rpx(180),
    paddingHorizontal: rpx(8),
    borderTopRightRadius: rpx(14),
    backgroundColor: '#00000080',
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: '#fff',
  },
  words: { alignSelf: 'center', width: rpx(FULL_TITLE_WIDTH), height: rpx(72), paddingTop: rpx(8) },
  title: {
    flexShrink: 1,
    fontSize: rpx(TITLE_FONT_SIZE),
    lineHeight: rpx(32),
    fontWeight: '500',
    color: colors.text,
  },
  lastRow: { flexDirection: 'row', alignItems: 'center' },
  hotLevel: { flexShrink: 0, height: rpx(HOT_LEVEL_HEIGHT) },
  usual: { fontSize: rpx(20), lineHeight: rpx(30), color: colors.textFaint },
  foot: { flex: 1, flexDirection: 'row', alignItems: 'center', marginHorizontal: rpx(11) },
  // Unfolded, the stepper lies over the end of a long price.
  control: { position: 'absolute', right: 0, borderRadius: rpx(24), backgroundColor: '#fff' },
})
