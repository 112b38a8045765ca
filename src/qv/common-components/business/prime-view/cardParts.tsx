/*
 * Draws three pieces of a paid card: the tag in its corner, the line about the saving, and the
 * tick. They keep no state and take most colours from the look passed in, so the caller has to
 * give all pieces of one card the same look. The words and figures of the saving are chosen by
 * savingLineOf and only laid out here.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { QVGradient } from '@/qv/common-components/common/gradients/QVGradient'
import { type CardLook, cardLooks } from './cardLooks'
import { type OfferedCard, savingLineOf } from './offeredCard'

interface PartProps {
  card: OfferedCard
  look: CardLook
}

/**
 * The italic name depends on identity: look must be the cardLooks.delivery object itself, for a
 * copy with equal colours would not match. The days left appear only when isRenew is the number 1.
 */
export function CornerTag({ card, look }: PartProps) {
  // Two colours get the offsets 0 and 0.98. The factor is multiplied by the index, so a third
  // colour would get 1.96.
  const stops = look.tag.map((stopColor, index) => ({ offset: index * 0.98, stopColor }))
  return (
    <QVGradient gradientStopArr={stops} style={styles.tag}>
      <View style={styles.tagContent}>
        <Svg width={rpx(28)} height={rpx(28)} viewBox="0 0 28 28">
          <path d="M4 22L1 7L9 13L14 4L19 13L27 7L24 22Z" fill={look.tagText} />
        </Svg>
        <Text numberOfLines={1} style={[styles.tagText, { color: look.tagText }]}>
          <Text style={[styles.name, look === cardLooks.delivery && styles.wordMark]}>
            {card.primeMemberTypeName}
          </Text>
          {card.isRenew === 1 && (
            <>
              ·还有<Text style={styles.days}>{card.validity}</Text>天即将到期
            </>
          )}
        </Text>
      </View>
    </QVGradient>
  )
}

export function SavingLine({ card, look }: PartProps) {
  // A discountPrice of 12.5 comes back as large "12" and fraction ".5", set side by side in one
  // colour. Parts that are undefined draw nothing, as with a whole number, which has no fraction.
  const { lead, large, fraction, tail } = savingLineOf(card)
  return (
    <View style={styles.saving}>
      {!!card.leftImageUrl && <Image source={{ uri: card.leftImageUrl }} style={styles.picture} />}
      <Text numberOfLines={2} style={[styles.savingText, { color: look.saving }]}>
        {lead}
        <Text style={{ color: look.amount }}>
          <Text style={styles.large}>{large}</Text>
          {fraction}
        </Text>
        {tail}
      </Text>
    </View>
  )
}

interface TickProps {
  look: CardLook
  size: number
  state: 'on' | 'off' | 'disabled'
}

export function Tick({ look, size, state }: TickProps) {
  // A disabled tick is grey in fill and rim whatever the look. The mark is drawn only for "on", in
  // look.tick, because the circle beneath it is then filled with look.text.
  const fill = { on: look.text, off: 'none', disabled: '#D8D8D8' }[state]
  return (
    <Svg width={rpx(size)} height={rpx(size)} viewBox="0 0 28 28" fill="none" strokeWidth={2}>
      <circle cx="14" cy="14" r="13" fill={fill} stroke={state === 'disabled' ? '#A6A6A6' : look.text} />
      {state === 'on' && <path d="M8 14L12.5 18.5L20 10" stroke={look.tick} strokeWidth={3} />}
    </Svg>
  )
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    borderTopLeftRadius: rpx(20),
    borderBottomRightRadius: rpx(20),
  },
  tagContent: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    height: rpx(48),
    paddingHorizontal: rpx(20),
  },
  tagText: { fontSize: rpx(24) },
  name: { fontWeight: '700' },
  wordMark: { fontStyle: 'italic' },
  days: { color: colors.kitRed },
  saving: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  picture: { width: rpx(64), height: rpx(64) },
  savingText: { flex: 1, fontSize: rpx(26), lineHeight: rpx(42), fontWeight: '500' },
  large: { fontSize: rpx(38), fontWeight: '700' },
})
