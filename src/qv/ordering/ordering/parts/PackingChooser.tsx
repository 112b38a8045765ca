import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVSwitch } from '@/qv/common-components/common/QVSwitch'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { onKeepTableware, PACKINGS, type Packing, type PackingWishes } from '@/qv/ordering/ordering/packing'
import { getPackingDefault } from '@/qv/ordering/state/cart/settlementActions'
import type { PackingOffer } from '@/qv/ordering/wire/cart'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'

interface PackingChooserProps {
  /** What has no title is not offered. */
  offers: Record<Packing, Partial<PackingOffer> | undefined>
  current: PackingWishes
  onClose(): void
}

export function PackingChooser({ offers, current, onClose }: PackingChooserProps) {
  const [wishes, setWishes] = useState(current)
  const [fromNowOn, setFromNowOn] = useState(() => getPackingDefault('tableware') !== undefined)
  const confirm = useOneAtATime(() => onKeepTableware(wishes, fromNowOn, onClose))
  return (
    <View style={look.sheet}>
      <QVTitleView
        title={offers.thermalBag?.title ? '餐具与保温袋' : '餐具'}
        height={104}
        handleRight={onClose}
      />
      <View style={styles.body}>
        {PACKINGS.map((packing) => (
          <Question
            key={packing}
            {...offers[packing]}
            isWanted={wishes[packing]}
            onAnswer={(wanted) => setWishes({ ...wishes, [packing]: wanted })}
          />
        ))}
        <View style={[look.row, look.hairline, styles.always]}>
          <Text style={styles.text} onPress={() => setFromNowOn(!fromNowOn)}>
            以后都这样选
          </Text>
          <QVSwitch
            accessibilityLabel="以后都这样选"
            checked={fromNowOn}
            color={colors.kitRed}
            onChange={() => setFromNowOn(!fromNowOn)}
          />
        </View>
        <QVButton title="确定" style={look.wideButton} onClick={confirm} />
      </View>
      <SafeArea />
    </View>
  )
}

interface QuestionProps extends Partial<PackingOffer> {
  isWanted: boolean
  onAnswer(wanted: boolean): void
}

function Question({ title, desc, price, isWanted, onAnswer }: QuestionProps) {
  if (!title) return null
  return (
    <View role="radiogroup" aria-label={title} style={styles.question}>
      <Text style={look.title}>
        {title} <Text style={[look.note, styles.desc]}>{desc}</Text>
      </Text>
      <View style={[look.row, styles.answers]}>
        {[true, false].map((wanted) => (
          <Pressable
            key={String(wanted)}
            role="radio"
            aria-checked={wanted === isWanted}
            style={[styles.answer, wanted === isWanted && styles.chosen]}
            onPress={() => onAnswer(wanted)}
          >
            <Text style={[styles.text, wanted === isWanted && styles.chosenText]}>
              {wanted ? `需要${title}${price ? ` ¥${primePrice(price)}` : ''}` : `无需${title}`}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: rpx(32), paddingBottom: rpx(24) },
  question: { marginBottom: rpx(36) },
  desc: { fontWeight: '400' },
  answers: { gap: rpx(20), marginTop: rpx(20) },
  answer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: rpx(84),
    borderWidth: 1,
    borderColor: colors.page,
    borderRadius: rpx(16),
    backgroundColor: colors.page,
  },
  chosen: { borderColor: colors.kitRed, backgroundColor: colors.brandPale },
  text: { fontSize: rpx(28), color: ink.strong },
  chosenText: { fontWeight: '500', color: colors.kitRed },
  always: { justifyContent: 'space-between', height: rpx(108), marginBottom: rpx(12) },
})
