import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { HighlightSegment } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'
import { type CardLook, isRich } from './cardLook'

/** The product's name, what the search has found in it, and its tags. */
export function CardTitle({ card }: { card: CardLook }) {
  const { item } = card
  const white = isRich(card) && styles.white
  const tagColor = white ? 'white' : undefined
  const [first, second] = item.hitShowNameCnArr?.[0]?.length
    ? item.hitShowNameCnArr.map(highlighted)
    : (item.showNameCnArr ?? [item.nameCn])
  const chillies = item.hotLevel && (
    <NetworkImage
      src={item.hotLevel}
      lazyLoad
      needDefaultImage={false}
      mode="aspectFit"
      accessibilityLabel="辣"
      autoSize={item.hot_in_second_line ? { height: rpx(28) } : undefined}
      style={styles.chillies}
    />
  )
  const bought = item.boughtFlag && <QVTag title="买过" colorStyle={white ? onPicture : undefined} />
  const chilliesBelow = item.hot_in_second_line && chillies
  const boughtBelow = item.bought_flag_in_second_line && bought

  return (
    <Pressable role="button" style={styles.title} onPress={card.taps.onRightClick}>
      <View style={styles.line}>
        {!!item.productLabel && (
          <NetworkImage src={item.productLabel} needDefaultImage={false} style={styles.label} />
        )}
        <Text numberOfLines={1} style={[styles.name, white]}>
          {first}
        </Text>
        {(!chilliesBelow && chillies) || null}
        {!boughtBelow && bought}
      </View>
      {!!(item.name_in_second_line || chilliesBelow || boughtBelow) && (
        <View style={styles.line}>
          {item.name_in_second_line && (
            <Text numberOfLines={1} style={[styles.name, white]}>
              {second}
            </Text>
          )}
          {chilliesBelow || null}
          {boughtBelow}
        </View>
      )}
      {!!item.hitDescArr?.length && (
        <Text numberOfLines={1} style={[styles.description, white]}>
          {highlighted(item.hitDescArr)}
        </Text>
      )}
      {(!!item.promotionTip || item.lightningTake === '1') && (
        <View style={[styles.line, styles.tags]}>
          {!!item.promotionTip && (
            <QVTag type="tip_title" promotionTip={item.promotionTip} color={tagColor} style={styles.tip} />
          )}
          {item.lightningTake === '1' && <QVTag type="quick_pickup" color={tagColor} />}
        </View>
      )}
      {!!item.hotSaleLabel && (
        <Text numberOfLines={1} style={[styles.hotSale, white]}>
          {item.hotSaleLabel}
        </Text>
      )}
    </Pressable>
  )
}

const highlighted = (segments: HighlightSegment[]) =>
  segments.map(({ data, isNormal }, index) => (
    <Text key={index} style={!isNormal && styles.found}>
      {data}
    </Text>
  ))

const onPicture = { backgroundColor: 'rgba(255, 255, 255, 0.24)', textColor: colors.surface }

const styles = StyleSheet.create({
  title: { minHeight: rpx(146), marginTop: rpx(6), paddingTop: rpx(18) },
  line: { flexDirection: 'row', alignItems: 'center', gap: rpx(4), height: rpx(36) },
  label: { width: rpx(64), height: rpx(32), borderRadius: rpx(8) },
  name: { flexShrink: 1, fontSize: rpx(26), lineHeight: rpx(36), fontWeight: '600', color: '#111111' },
  chillies: { width: rpx(28), height: rpx(28) },
  description: {
    maxWidth: rpx(404),
    marginTop: rpx(4),
    fontSize: rpx(22),
    lineHeight: rpx(30),
    color: '#888888',
  },
  found: { color: colors.kitRed },
  tags: { gap: rpx(8), marginTop: rpx(4) },
  tip: { flexShrink: 1, maxWidth: rpx(200) },
  hotSale: { marginTop: rpx(2), fontSize: rpx(22), lineHeight: rpx(30), color: '#B86D30' },
  white: { color: colors.surface },
})
