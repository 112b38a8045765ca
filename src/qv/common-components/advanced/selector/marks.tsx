/** What the layouts of a selector have in common. */

import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVAppVipX } from '@/qv/common-components/advanced/QVAppVipX'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'
import { colorsOf, type SelectorProps } from './selectorProps'

/**
 * Applies when the caller gives no tagProps. Given ones replace it whole and are not merged with
 * it.
 */
const orange = { colorStyle: { backgroundColor: '#F58219', textColor: colors.surface } }
const gold = { backgroundColor: '#5A2800', textColor: '#FAD7A0' }

/**
 * An option has one corner tag at most, and quick pickup wins over tagText. The flag is compared
 * as a text, so a number 1 would not count.
 */
export function CornerTag({ type, lightningTake, tagText, tagTextMaxNum, tagProps = orange }: SelectorProps) {
  if (lightningTake === '1') return <QVTag type="quick_pickup" color="white" style={styles.corner} />
  if (!tagText) return null
  // The title is cut to tagTextMaxNum if that is set. Otherwise the "text" layout keeps it whole
  // and the others keep six characters: a tag of eight loses two on a picture and none on a text
  // chip. tagProps is spread last and can override what stands before it.
  return (
    <QVTag
      title={tagText.slice(0, tagTextMaxNum ?? (type === 'text' ? undefined : 6))}
      round={false}
      ellipsizeMode={type?.startsWith('text') ? 'tail' : 'clip'}
      style={styles.corner}
      {...tagProps}
    />
  )
}

/**
 * Fills whatever box it is placed in, so it belongs inside the frame or chip, after the content it
 * should cover. The corner tag stays above it through its zIndex.
 */
export function SoldOutVeil() {
  return (
    <View style={[StyleSheet.absoluteFill, styles.veil]}>
      <View style={styles.badge}>
        <Text style={styles.badgeText}>补货中</Text>
      </View>
    </View>
  )
}

/**
 * Shows one label at a time: the minimum first, then the card price, and the app tier when neither
 * is set.
 */
export function LabelBelow({ type, minPlusLabel, showVip, isAppVip }: SelectorProps) {
  if (minPlusLabel)
    return (
      <QVTag
        title={minPlusLabel}
        colorStyle={{ backgroundColor: ThemeColorManager.getPrimaryColor(), textColor: colors.surface }}
        style={styles.near}
        tagStyle={[styles.label, styles.minimum]}
        textStyle={styles.labelText}
      />
    )
  if (showVip)
    return (
      <QVTag
        title={String(showVip)}
        isShowIcon
        iconType="vip"
        colorStyle={gold}
        style={type === 'text' ? styles.apart : styles.near}
        tagStyle={styles.label}
        textStyle={styles.labelText}
      />
    )
  return <QVAppVipX v={isAppVip} size="mid" style={styles.centred} />
}

export function Supplement(props: SelectorProps) {
  // The number 0 counts as no surcharge, like an empty or missing price. A price of 5 reads "+
  // ¥5".
  if (!props.price) return null
  // The text-count layout needs the larger gap of 18 units; the others get 8.
  const place = props.type === 'text-count' ? styles.far : styles.apart
  return (
    <Text numberOfLines={1} style={[styles.supplement, place, { color: colorsOf(props).color }]}>
      {`+ ¥${props.price}`}
    </Text>
  )
}

/** It lies on the lower edge of the chip. */
export function Stepper({ countConfig, count, soldout, onPlus, onMinus }: SelectorProps) {
  const primary = ThemeColorManager.getPrimaryColor()
  const iconSize = countConfig?.iconSize ?? 36
  // countConfig is spread first, so the colours, count and handlers given here win over the same
  // names in it. With the default icon of 36, the padding of 1 on both sides makes 38, and half of
  // that gives round ends.
  return (
    <View style={[styles.stepper, { borderRadius: rpx(iconSize + 2) / 2 }]}>
      <QVCountBox
        {...countConfig}
        plusStyle={{ backgroundColor: primary, borderColor: primary }}
        minusIconColor={primary}
        iconSize={iconSize}
        count={count}
        soldout={soldout}
        onPlus={onPlus}
        onMinus={onMinus}
      />
    </View>
  )
}

/**
 * The negative margin of the stepper pulls it up over the box before it, and its own background
 * hides the border it crosses. The corner tag sticks out of its box, so that box must not clip.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: rpx(-16), left: rpx(-4), zIndex: 2 },
  veil: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(8),
    backgroundColor: 'rgba(248, 248, 248, 0.6)',
  },
  badge: {
    width: rpx(84),
    height: rpx(84),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(42),
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  badgeText: { fontSize: rpx(24), fontWeight: '500', color: colors.surface },
  near: { marginTop: rpx(4) },
  apart: { marginTop: rpx(8) },
  far: { marginTop: rpx(18) },
  centred: { alignSelf: 'center' },
  label: { height: rpx(28) },
  minimum: { paddingLeft: rpx(14), paddingRight: rpx(14) },
  labelText: { fontSize: rpx(20), fontWeight: '500' },
  supplement: { fontSize: rpx(32), lineHeight: rpx(38), fontWeight: '500', textOverflow: 'clip' },
  stepper: { marginTop: rpx(-20), padding: rpx(1), backgroundColor: colors.surface },
})
