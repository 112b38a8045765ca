import { useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { countIn } from '@/qv/product-detail/customise/selection'
import { ELEMENT_HEIGHTS } from '@/qv/product-detail/halves/labelTops'
import { positionOf } from '@/qv/product-detail/halves/positionOf'
import { cellPriceOf } from '@/qv/product-detail/halves/price'
import { isFull } from '@/qv/product-detail/halves/sections'
import { isShowAttrIcon } from '@/qv/product-detail/model/optionTree'
import { useThrottled } from '@/qv/product-detail/sheet/useThrottled'
import type { CellProps } from './cells'

/** A card takes no further tap while its picture flies. */
const LOCK_MS = 600

export function DoublePizzaTasteItem({ section, node, selectMap, isDiscount, onItemSelect }: CellProps) {
  const { name, soldOut, promotionLabel, productItem } = node
  const picture = useRef<View>(null)
  const active = countIn(selectMap[section.id], node.id) > 0
  const hasNoRoom = !active && section.itemCount > 1 && isFull(section, selectMap)
  const price = cellPriceOf(productItem, isDiscount)
  const primary = ThemeColorManager.getPrimaryColor()
  const color = active ? primary : '#111111'
  const onPress = useThrottled(
    () => onItemSelect({ section, node, pos: positionOf(picture.current) }),
    LOCK_MS,
    {
      trailing: false,
    },
  )
  return (
    <View style={styles.cell}>
      <Pressable
        role="checkbox"
        aria-checked={active}
        disabled={soldOut || hasNoRoom || (active && !section.canUnSelect)}
        style={[styles.card, active && { borderColor: primary, backgroundColor: colors.surface }]}
        onPress={() => onPress()}
      >
        <QVNetImage
          ref={picture}
          src={productItem?.imgUrlS}
          lazyLoad
          mode="aspectFill"
          style={styles.picture}
        />
        {Boolean(promotionLabel) && <Text style={styles.tag}>{promotionLabel?.slice(0, 5)}</Text>}
        <Title
          name={name}
          color={color}
          hotLevel={isShowAttrIcon(section.name) ? productItem?.hotLevel : undefined}
        />
        {price && <Text style={[styles.price, { color }]}>¥{price}</Text>}
        {!hasNoRoom && (
          <QVRadio
            isSelected={active}
            disabled={soldOut}
            colorStyle={{ selectedColor: primary, selectedBorderColor: primary }}
            radioStyle={styles.radio}
          />
        )}
        {soldOut && (
          <View style={styles.veil}>
            <Text style={styles.soldOut}>补货中</Text>
          </View>
        )}
      </Pressable>
    </View>
  )
}

function Title({ name = '', color, hotLevel }: { name?: string; color: string; hotLevel?: string }) {
  const parts = name.includes(' ') ? name.split(' ').slice(0, 2) : [name.slice(0, 7), name.slice(7)]
  const iconAfter = !parts[1] && parts[0].length < 6 ? 0 : 1
  return parts.map((part, index) => {
    const hasIcon = Boolean(hotLevel) && index === iconAfter
    return (
      <View key={index} style={styles.line}>
        <Text numberOfLines={1} style={[styles.title, { color }, hasIcon && index === 1 && styles.short]}>
          {part}
        </Text>
        {hasIcon && <NetworkImage src={hotLevel} needDefaultImage={false} style={styles.hot} />}
      </View>
    )
  })
}

const styles = StyleSheet.create({
  cell: { width: '33.33%', paddingHorizontal: rpx(8), marginBottom: rpx(ELEMENT_HEIGHTS.TASTE_LINE_MARGIN) },
  card: {
    height: rpx(ELEMENT_HEIGHTS.TASTE_LINE_HEIGHT),
    paddingTop: rpx(10),
    paddingHorizontal: rpx(12),
    borderWidth: rpx(4),
    borderColor: '#F6F6F6',
    borderRadius: rpx(16),
    overflow: 'hidden',
    backgroundColor: '#F6F6F6',
  },
  picture: { width: rpx(186), height: rpx(186), alignSelf: 'center', marginBottom: rpx(6) },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: rpx(10),
    fontSize: rpx(20),
    lineHeight: rpx(32),
    color: colors.surface,
    backgroundColor: '#FF7A1A',
  },
  line: { flexDirection: 'row', alignItems: 'center', height: rpx(34) },
  title: { fontSize: rpx(26), lineHeight: rpx(34), fontWeight: '500' },
  short: { maxWidth: rpx(128) },
  hot: { width: rpx(28), height: rpx(28), marginLeft: rpx(4) },
  price: { position: 'absolute', left: rpx(12), bottom: rpx(10), fontSize: rpx(26), fontWeight: '600' },
  radio: { position: 'absolute', right: rpx(10), bottom: rpx(10) },
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
  soldOut: {
    width: rpx(120),
    marginTop: rpx(43),
    borderRadius: rpx(60),
    fontSize: rpx(24),
    lineHeight: rpx(120),
    textAlign: 'center',
    color: colors.surface,
    backgroundColor: colors.mask,
  },
})
