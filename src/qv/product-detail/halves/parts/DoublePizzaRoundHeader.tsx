import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExtrasHelp } from '@/qv/product-detail/customise/RoundSection'
import { ELEMENT_HEIGHTS } from '@/qv/product-detail/halves/labelTops'
import type { Section } from '@/qv/product-detail/halves/sections'
import { track } from '@/qv/product-detail/halves/tracking'
import { useThrottled } from '@/qv/product-detail/sheet/useThrottled'

interface StripProps {
  section: Section
  labelIndex: number
  onRoundChoiceClick(index: number): void
}

interface HeaderProps extends StripProps {
  /** What the chosen crust is like. */
  note?: string
  hasShadow: boolean
}

export function DoublePizzaRoundHeader({ note, hasShadow, ...strip }: HeaderProps) {
  const { name, sectionType, roundChoiceLabelList } = strip.section
  const hasLabels = sectionType === 'taste' && roundChoiceLabelList.length > 0
  return (
    <View style={[styles.header, hasLabels && styles.tall, hasShadow && styles.shadow]}>
      <View style={styles.titleRow}>
        <Text role="heading" style={styles.title}>{`选${name}`}</Text>
        {sectionType === 'topping' && <ExtrasHelp />}
        <Text numberOfLines={2} style={styles.note}>
          {note}
        </Text>
      </View>
      {hasLabels && <LabelStrip {...strip} />}
    </View>
  )
}

function LabelStrip({
  section: { roundChoiceLabelList: labels },
  labelIndex,
  onRoundChoiceClick,
}: StripProps) {
  const strip = useRef<DragScrollHandle>(null)
  const chips = useRef<(View | null)[]>([])
  useEffect(() => void strip.current?.center(chips.current[labelIndex]), [labelIndex])
  const onRoundChoiceSelect = useThrottled((index: number) => {
    track.label(labels[index].name)
    onRoundChoiceClick(index)
  }, 300)
  const color = ThemeColorManager.getPrimaryColor()
  const highlight = { borderColor: color, backgroundColor: ThemeColorManager.getSecondaryColor(0.06) }
  return (
    <View>
      <DragScrollView ref={strip} horizontal contentContainerStyle={styles.chips}>
        {labels.map(({ id, name }, index) => (
          <Pressable
            key={id}
            id={`round-header-sub-${id}`}
            ref={(chip) => void (chips.current[index] = chip)}
            role="button"
            aria-pressed={index === labelIndex}
            style={[styles.chip, index === labelIndex && highlight]}
            onPress={() => onRoundChoiceSelect(index)}
          >
            <Text style={[styles.chipText, index === labelIndex && { color }]}>{name}</Text>
          </Pressable>
        ))}
      </DragScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    position: 'sticky' as ViewStyle['position'],
    top: -1,
    zIndex: 1,
    justifyContent: 'center',
    gap: rpx(12),
    height: rpx(ELEMENT_HEIGHTS.ROUND_HEADER1),
    backgroundColor: colors.surface,
  },
  tall: { height: rpx(ELEMENT_HEIGHTS.ROUND_HEADER2) },
  shadow: { boxShadow: '0 4px 4px -2px rgba(0, 0, 0, 0.08)' },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: rpx(16), paddingHorizontal: rpx(24) },
  title: {
    paddingHorizontal: rpx(24),
    borderRadius: rpx(26),
    fontSize: rpx(26),
    lineHeight: rpx(52),
    fontWeight: '600',
    color: '#111111',
    backgroundColor: colors.page,
  },
  note: { flex: 1, fontSize: rpx(22), lineHeight: rpx(26), color: colors.textFaint },
  // Between two pixels the row would cut the chips' borders.
  chips: { gap: rpx(12), paddingHorizontal: rpx(24), paddingVertical: 1 },
  chip: {
    height: rpx(52),
    justifyContent: 'center',
    paddingHorizontal: rpx(24),
    borderWidth: 1,
    borderColor: '#DDDDDD',
    borderRadius: rpx(26),
  },
  chipText: { fontSize: rpx(24), color: colors.textSoft },
})
